/*
 * Declares the toolset for collections that works directly on an `InventoryModel`. Its methods
 * read and change that model, and the reminder count follows it.
 */
#pragma once

#include "game/economy/collections/ICollectionsToolset.h"

namespace Quarro {

class InventoryModel;

class CollectionsToolset : public ICollectionsToolset {
public:
    // `inventory` must outlive this.
    explicit CollectionsToolset(InventoryModel& inventory);

    ReadOnlyProperty<int> ReminderCount() const override { return _reminderCount; }
    ReadOnlyProperty<CollectionData> ObserveCollectionData(const CollectionItem& collection) const override;
    // The reference leads into the inventory, or to a shared empty map if nothing was found in
    // this world.
    const CollectedObjectsDictionary& GetCollectedObjects(const WorldItem& world) const override;
    bool IsObjectCollected(const WorldItem& world, const std::string& objectId) const override;
    bool IsItemCollected(const CollectableItem& item) const override;
    bool IsItemCollected(const std::string& itemId) const override;
    void SetCollectionSlotRevealed(const CollectionItem& collection, const std::string& itemId,
                                   bool isRevealed) override;
    void AddReward(const WorldItem& world, const LevelRewardContainer& reward) override;

    // Forgets which objects were picked up, but not which pieces of collections are uncovered.
    void ResetCollected();

private:
    // Walks through the collections of all worlds, so it costs more than reading `ReminderCount`.
    int CountElementsToReveal() const;

    InventoryModel& _inventory;
    // Must stay declared after `_inventory`: members are initialized in this order, and the first
    // count already reads the inventory.
    ReadOnlyProperty<int> _reminderCount;
};

}  // namespace Quarro
