/*
 * Answers questions about found items and collections from the inventory, and writes changes back
 * to it. The toolset keeps no progress of its own, just a count of pieces to uncover, which is
 * worked out anew each time the inventory emits. Items found in levels come in through
 * `AddReward`, and `SetCollectionSlotRevealed` marks their pieces as uncovered.
 */
#include "game/economy/collections/CollectionsToolset.h"

#include "engine/flow/Operators.h"
#include "game/content/items/WorldsDatabase.h"
#include "game/economy/LevelRewardContainer.h"
#include "game/economy/inventory/InventoryModel.h"

namespace Quarro {

// The count is taken once right here, so `WorldsDatabase` must be available when the toolset is
// created.
CollectionsToolset::CollectionsToolset(InventoryModel& inventory)
    : _inventory(inventory),
      _reminderCount(inventory.AsStream() | Select([this] { return CountElementsToReveal(); }) |
                     ToProperty(CountElementsToReveal())) {}

ReadOnlyProperty<CollectionData> CollectionsToolset::ObserveCollectionData(
    const CollectionItem& collection) const {
    auto found = _inventory.Collections.find(collection.ResourceId);
    if (found != _inventory.Collections.end()) return found->second;
    // Without a record in the inventory, the caller gets a new one with all pieces covered. It
    // isn't added to the inventory.
    return ReadOnlyProperty<CollectionData>(CollectionData(collection));
}

const CollectionsToolset::CollectedObjectsDictionary& CollectionsToolset::GetCollectedObjects(
    const WorldItem& world) const {
    // Static because the method returns a reference, which must stay valid after the call.
    static const CollectedObjectsDictionary noObjects;
    auto found = _inventory.WorldObjectsCollected.find(world.ResourceId);
    return found == _inventory.WorldObjectsCollected.end() ? noObjects : found->second;
}

bool CollectionsToolset::IsObjectCollected(const WorldItem& world, const std::string& objectId) const {
    return GetCollectedObjects(world).contains(objectId);
}

bool CollectionsToolset::IsItemCollected(const CollectableItem& item) const {
    return IsItemCollected(item.ResourceId);
}

bool CollectionsToolset::IsItemCollected(const std::string& itemId) const {
    return _inventory.IsItemCollected(itemId);
}

void CollectionsToolset::SetCollectionSlotRevealed(const CollectionItem& collection,
                                                   const std::string& itemId, bool isRevealed) {
    Property<CollectionData>& data = _inventory.GetOrCreateCollection(collection);
    // Records are immutable, so the changed copy has to replace the old one in the property.
    data.Set(data.Value().SetRevealed(itemId, isRevealed));
}

void CollectionsToolset::AddReward(const WorldItem& world, const LevelRewardContainer& reward) {
    for (const auto& [objectId, item] : reward.ObjectsCollected)
        _inventory.CollectObject({world.ResourceId, objectId, item->ResourceId});
}

void CollectionsToolset::ResetCollected() { _inventory.ResetCollected(); }

int CollectionsToolset::CountElementsToReveal() const {
    int count = 0;
    for (const auto& world : WorldsDatabase::Instance()->All()) {
        for (const auto& collection : world->GetCollections().All()) {
            auto entry = _inventory.Collections.find(collection->ResourceId);
            // Collections that can't be assembled, or that have no record in the inventory yet,
            // add nothing to the count.
            if (!collection->CanBeAssembled || entry == _inventory.Collections.end()) continue;
            for (const auto& element : collection->Elements) {
                // Adds 1 for a piece that was found but is still covered. If 3 of 5 pieces were
                // found and 1 of those is uncovered, the collection adds 2.
                count += IsItemCollected(element->ResourceId) &&
                         !entry->second.Value().IsRevealed(element->ResourceId);
            }
        }
    }
    return count;
}

}  // namespace Quarro
