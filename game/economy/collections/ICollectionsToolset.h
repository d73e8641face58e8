#pragma once

#include "game/economy/collections/CollectionData.h"
#include "game/economy/inventory/ToolsetProvider.h"
#include "game/ui/events/IReminderSource.h"

namespace Quarro {

class WorldItem;
struct LevelRewardContainer;

// What the player has found, and how far his collections have come. Reminds of pieces that he hasn't
// uncovered yet.
class ICollectionsToolset : public IReminderSource {
public:
    // From the objects' ids in their levels to the items' ids.
    using CollectedObjectsDictionary = std::map<std::string, std::string>;

    virtual ReadOnlyProperty<CollectionData> ObserveCollectionData(
        const CollectionItem& collection) const = 0;
    virtual const CollectedObjectsDictionary& GetCollectedObjects(const WorldItem& world) const = 0;
    virtual bool IsObjectCollected(const WorldItem& world, const std::string& objId) const = 0;
    // At any place.
    virtual bool IsItemCollected(const CollectableItem& item) const = 0;
    virtual bool IsItemCollected(const std::string& itemId) const = 0;
    virtual void SetCollectionSlotRevealed(const CollectionItem& collection, const std::string& itemId,
                                           bool isRevealed) = 0;
    // Keeps what was picked up in a level of this world.
    virtual void AddReward(const WorldItem& world, const LevelRewardContainer& reward) = 0;
};

using ICollectionsToolsetProvider = ToolsetProvider<ICollectionsToolset>;

}  // namespace Quarro
