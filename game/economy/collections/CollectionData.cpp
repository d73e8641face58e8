/*
 * Keeps the record of which pieces of a collection are uncovered, and derives the state from it.
 * Each setter copies the record, changes the copy and returns it, so callers must store the
 * result. The state advances in `SetCollected` and when `SetRevealed` uncovers the last piece.
 */
#include "game/economy/collections/CollectionData.h"

#include "engine/data/Describe.h"
#include "game/content/items/CollectionItem.h"

#include <algorithm>

namespace Quarro {

void CollectionData::Describe(Description<CollectionData>& fields) {
    fields.Add("id", &CollectionData::_collectionId)
        .Add("e", &CollectionData::_elementsRevealState)
        .Add("s", &CollectionData::_state);
}

CollectionData::CollectionData(const CollectionItem& collection) : _collectionId(collection.ResourceId) {
    for (const auto& element : collection.Elements) _elementsRevealState.emplace(element->ResourceId, false);
}

bool CollectionData::IsFullyRevealed() const {
    return std::ranges::all_of(_elementsRevealState, [](const auto& element) { return element.second; });
}

bool CollectionData::IsRevealed(const CollectableItem& item) const { return IsRevealed(item.ResourceId); }

bool CollectionData::IsRevealed(const std::string& itemId) const {
    auto found = _elementsRevealState.find(itemId);
    return found != _elementsRevealState.end() && found->second;
}

CollectionData CollectionData::SetElements(
    const std::vector<std::shared_ptr<const CollectableItem>>& elements) const {
    CollectionData copy = *this;
    // `emplace` does nothing for an id that is already there, so uncovered pieces stay uncovered.
    for (const auto& element : elements) copy._elementsRevealState.emplace(element->ResourceId, false);
    return copy;
}

CollectionData CollectionData::SetRevealed(const std::string& itemId, bool isRevealed) const {
    // An unknown piece counts as covered: covering it changes nothing, while uncovering it adds it
    // to the record.
    if (IsRevealed(itemId) == isRevealed) return *this;
    CollectionData copy = *this;
    copy._elementsRevealState[itemId] = isRevealed;
    if (copy.IsFullyRevealed()) copy._state = CollectionState::Revealed;
    return copy;
}

CollectionData CollectionData::SetCollected() const {
    if (_state != CollectionState::NotComplete) return *this;
    CollectionData copy = *this;
    // If the pieces were uncovered before this call, there is nothing to wait for, so
    // `WaitingForReveal` is skipped.
    copy._state = IsFullyRevealed() ? CollectionState::Revealed : CollectionState::WaitingForReveal;
    return copy;
}

}  // namespace Quarro
