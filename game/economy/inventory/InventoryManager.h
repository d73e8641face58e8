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

// Reads what the player owns, and writes it soon after each change. Has the toolsets for boosts and
// collections. App-wide.
class InventoryManager : public IBoostsToolsetProvider, public ICollectionsToolsetProvider {
public:
    static constexpr const char* SlotName = "data1";
    static std::string EncryptionKey();

    void Construct(EnergySettings& energySettings, IEncryptedObjectStorage& storage,
                   IAppValidationModel& validation, Device& device);

    // There once saved data are readable and the energy settings loaded, and from then on for the whole run.
    Promise<InventoryModel*> GetModelAsync() const { return _promise; }

    // Writes the inventory without waiting for more changes. Nothing if none is unsaved, or before it was
    // read.
    void SaveNow();

    // Some of what the player pays for lies in other records: a ruin that is dug out, what a store has sold.
    // He must never lose one half of that. So the payment is saved at once, with a note of what it is for and
    // before all that is written later; when the other half is saved too, the note goes. What still stands
    // there at a start is to be finished, without another payment. All of these need a loaded inventory.
    Promise<bool> NoteDeal(const std::string& deal);
    void FinishDeal(const std::string& deal);
    // When the disk has the other half. If it refuses that, the note stays.
    void FinishDeal(const std::string& deal, Promise<bool> isSaved);
    const std::set<std::string>& Deals() const { return _model->Deals; }

private:
    Task<> Prepare(EnergySettings& energySettings, IEncryptedObjectStorage& storage,
                   IAppValidationModel& validation, Device& device);
    Task<> Load(EnergySettings& energySettings, IEncryptedObjectStorage& storage,
                IAppValidationModel& validation);

    Promise<bool> Write();

    IEncryptedObjectStorage* _storage = nullptr;
    Promise<InventoryModel*> _promise;
    std::unique_ptr<InventoryModel> _model;
    std::optional<DelayedSave> _save;
    std::optional<BoostsToolset> _boosts;
    std::optional<CollectionsToolset> _collections;
    Disposables _disposables;
};

}  // namespace Quarro
