#pragma once

#include "game/economy/collections/CollectionData.h"
#include "game/economy/inventory/ToolsetProvider.h"
#include "game/ui/events/IReminderSource.h"

namespace Quarro {

class WorldItem;
struct LevelRewardContainer;

// The items that the player has found, and his progress in the collections. `ReminderCount` is the number of
// pieces that he has found but not uncovered.
class ICollectionsToolset : public IReminderSource {
public:
    // Maps the ids of objects in levels to item ids.
    using CollectedObjectsDictionary = std::map<std::string, std::string>;

    virtual ReadOnlyProperty<CollectionData> ObserveCollectionData(
        const CollectionItem& collection) const = 0;
    virtual const CollectedObjectsDictionary& GetCollectedObjects(const WorldItem& world) const = 0;
    virtual bool IsObjectCollected(const WorldItem& world, const std::string& objectId) const = 0;
    // Whether the item was picked up in any world.
    virtual bool IsItemCollected(const CollectableItem& item) const = 0;
    virtual bool IsItemCollected(const std::string& itemId) const = 0;
    virtual void SetCollectionSlotRevealed(const CollectionItem& collection, const std::string& itemId,
                                           bool isRevealed) = 0;
    // Records what was picked up in a level of this world.
    virtual void AddReward(const WorldItem& world, const LevelRewardContainer& reward) = 0;
};

using ICollectionsToolsetProvider = ToolsetProvider<ICollectionsToolset>;

}  // namespace Quarro
