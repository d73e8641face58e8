/*
 * Keeps a row of entries that grows by copying a template and is reused for each new collection.
 * Configure assigns the entries by position and records which object each one shows; RevealObject
 * then uses that record to find the entry to flip.
 */
#include "game/level/rewards/CollectionView.h"

#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"

namespace Quarro {

REGISTER_COMPONENT(CollectionView);

void CollectionView::Describe(Description<CollectionView>& fields) {
    fields.Require("CollectionEntryTemplate", &CollectionView::_collectionEntryTemplate);
}

void CollectionView::Configure(const std::vector<DropState::Data>& collection) {
    SceneObject& pattern = _collectionEntryTemplate->Object();
    pattern.SetActive(false);
    // Entries are added but never removed. With five entries and a collection of three, the last
    // two are only hidden below.
    while (_collectionEntries.size() < collection.size())
        _collectionEntries.push_back(pattern.Parent()->Adopt(CopyOf(pattern)).Need<CollectionEntry>());

    // Entries change objects between calls, so an old id could otherwise reveal the icon of a
    // different object.
    _entriesByObjectId.clear();
    for (std::size_t i = 0; i < _collectionEntries.size(); ++i) {
        CollectionEntry& entry = *_collectionEntries[i];
        entry.Object().SetActive(i < collection.size());
        if (i >= collection.size()) continue;
        // Only earlier finds are shown here. One from the current attempt stays an empty slot
        // until RevealObject is called.
        entry.Configure(collection[i].Item->Icon.TryLoad(), collection[i].WasCollected);
        _entriesByObjectId[collection[i].ObjectId] = entry;
    }
}

void CollectionView::RevealObject(const std::string& objectId) {
    auto entry = _entriesByObjectId.find(objectId);
    if (entry != _entriesByObjectId.end()) entry->second->Reveal();
}

}  // namespace Quarro
