#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "game/app/values/CurrencyLimitedAmount.h"
#include "game/economy/collections/CollectionData.h"
#include "game/economy/inventory/BoostData.h"

#include <map>
#include <set>

namespace Quarro {

class EnergySettings;

// Something that was picked up: which thing, and where it lay.
struct WorldObjectCollectedData {
    std::string WorldId;
    std::string ObjectId;
    std::string ItemId;
};

// All that the player owns; a record. Only the toolsets change it.
class InventoryModel {
public:
    // Of gold and crystals: there is none.
    static constexpr int GoldLimit = 0;
    static constexpr int CryLimit = 0;
    // What was picked up in one world: from the object's id to the item's.
    using CollectedObjects = std::map<std::string, std::string>;

    static void Describe(Description<InventoryModel>& fields);

    InventoryModel() : LastEnergy(DateTime::UtcNow()) {}

    // Something that must be saved has changed.
    Stream<Unit> AsStream() const { return _changed; }

    // Makes a new or a stored record fit the game's present content, and begins to watch it. Call it once,
    // with settings that are loaded.
    void Validate(const EnergySettings& energySettings);

    void ResetAll();
    // As a new player has them.
    void ResetCurrencies();
    void ResetCollected() { WorldObjectsCollected.clear(); }
    void ResetBoosts();

    // Also completes its collection, if no other piece is missing.
    void CollectObject(const WorldObjectCollectedData& data);
    // In any world.
    bool IsItemCollected(const std::string& itemId) const;
    // Made anew if there is none yet.
    Property<CollectionData>& GetCollection(const CollectionItem& collection);

    // One for each currency.
    std::map<CurrencyEnum, Property<CurrencyLimitedAmount>> CurrenciesDict;
    // One for each boost that the game has.
    std::map<BoostTypeEnum, Property<BoostData>> BoostsDict;
    // From when on the next unit of energy grows. A change alone is not saved.
    Property<DateTime> LastEnergy;
    std::map<std::string, CollectedObjects> WorldObjectsCollected;
    std::map<std::string, Property<CollectionData>> Collections;
    // See `InventoryManager::NoteDeal`.
    std::set<std::string> Deals;

private:
    void FillCurrencies();
    void FillBoosts();
    void FillCollections();
    void Watch(const auto& property);

    const EnergySettings* _energySettings = nullptr;
    Subject<> _changed;
    Disposables _disposables;
};

}  // namespace Quarro
