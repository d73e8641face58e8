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

// An item that the player picked up in a level: which one, and where.
struct WorldObjectCollectedData {
    std::string WorldId;
    std::string ObjectId;
    std::string ItemId;
};

// Everything the player owns, as a saved record. Other code changes it through the toolsets.
class InventoryModel {
public:
    // 0 means no limit.
    static constexpr int GoldLimit = 0;
    static constexpr int CryLimit = 0;
    // The items picked up in one world: maps object ids to item ids.
    using CollectedObjectsDictionary = std::map<std::string, std::string>;

    static void Describe(Description<InventoryModel>& fields);

    InventoryModel() : LastEnergy(DateTime::UtcNow()) {}

    // Emits when something that must be saved has changed.
    Stream<Unit> AsStream() const { return _changed; }

    // Brings a new or loaded record in line with the game's current content, and starts watching it for
    // changes. Call this once, with loaded settings.
    void Validate(const EnergySettings& energySettings);

    void ResetAll();
    // Sets all balances to those of a new player.
    void ResetCurrencies();
    // Forgets which items were picked up. Unlike the other resets, this doesn't trigger a save.
    void ResetCollected() { WorldObjectsCollected.clear(); }
    void ResetBoosts();

    // Records an item as picked up. If it was the last missing piece of a toy, the toy's collection changes
    // to `WaitingForReveal`.
    void CollectObject(const WorldObjectCollectedData& data);
    // Whether the item was picked up in any world.
    bool IsItemCollected(const std::string& itemId) const;
    // Returns the player's progress in the collection. Creates the entry if there is none yet.
    Property<CollectionData>& GetOrCreateCollection(const CollectionItem& collection);

    // The balance of each currency.
    std::map<CurrencyEnum, Property<CurrencyLimitedAmount>> CurrenciesDict;
    // The player's stock of each boost that the game has.
    std::map<BoostTypeEnum, Property<BoostData>> BoostsDict;
    // When the wait for the next unit of energy began, in UTC. Changing only this doesn't trigger a save.
    Property<DateTime> LastEnergy;
    // The items picked up, by the id of the world.
    std::map<std::string, CollectedObjectsDictionary> WorldObjectsCollected;
    // The player's progress in the collections, by their ids.
    std::map<std::string, Property<CollectionData>> Collections;
    // Deals whose second record may not have been saved yet: see `InventoryManager::OpenDeal`.
    std::set<std::string> Deals;

private:
    void ReconcileCurrencies();
    void ReconcileBoosts();
    void ReconcileCollections();
    void Watch(const auto& property);

    const EnergySettings* _energySettings = nullptr;
    Subject<> _changed;
    Disposables _disposables;
};

}  // namespace Quarro
