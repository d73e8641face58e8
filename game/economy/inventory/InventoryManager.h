#pragma once

#include "engine/flow/Promise.h"
#include "game/app/storage/DelayedSave.h"
#include "game/economy/collections/CollectionsToolset.h"
#include "game/economy/inventory/BoostsToolset.h"
#include "game/economy/inventory/InventoryModel.h"

#include <optional>

namespace Quarro {

class IAppValidationModel;
class IEncryptedObjectStorage;

// Loads what the player owns, and saves it soon after each change. Provides the toolsets for boosts and
// collections. App-wide.
class InventoryManager : public IBoostsToolsetProvider, public ICollectionsToolsetProvider {
public:
    static constexpr const char* SlotName = "data1";
    static std::string EncryptionKey();

    void Construct(EnergySettings& energySettings, IEncryptedObjectStorage& storage,
                   IAppValidationModel& validation, Device& device);

    // Set once the inventory is loaded. The model lives as long as the game.
    Promise<InventoryModel*> GetModelAsync() const { return _modelPromise; }

    // Saves any changes at once rather than after the usual delay. Does nothing before the inventory is
    // loaded.
    void SaveNow();

    // A deal changes both the inventory and a second saved record: for example, the player pays for a ruin,
    // and the map's progress says that it is being dug out. If the game is killed between the two writes, he
    // mustn't lose what he paid for, or get a reward twice. So `OpenDeal` saves the inventory at once, with a
    // note of the deal, and returns whether that worked. Once the second record is saved, call `FinishDeal`
    // to remove the note. If the note is still there at the next start, only the change to the second record
    // must be repeated. Use deals only once the inventory is loaded.
    Promise<bool> OpenDeal(const std::string& deal);
    void FinishDeal(const std::string& deal);
    // Waits until the second record is saved, then finishes the deal. If saving fails, `isSavedPromise` gives
    // false, and the note stays.
    void FinishDeal(const std::string& deal, Promise<bool> isSavedPromise);
    const std::set<std::string>& Deals() const { return _model->Deals; }

private:
    Task<> Prepare(EnergySettings& energySettings, IEncryptedObjectStorage& storage,
                   IAppValidationModel& validation, Device& device);
    Task<> Load(EnergySettings& energySettings, IEncryptedObjectStorage& storage,
                IAppValidationModel& validation);

    Promise<bool> Write();

    IEncryptedObjectStorage* _storage = nullptr;
    Promise<InventoryModel*> _modelPromise;
    std::unique_ptr<InventoryModel> _model;
    std::optional<DelayedSave> _delayedSave;
    std::optional<BoostsToolset> _boosts;
    std::optional<CollectionsToolset> _collections;
    Disposables _disposables;
};

}  // namespace Quarro
