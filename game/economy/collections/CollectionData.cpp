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
    CollectionData changed = *this;
    for (const auto& element : elements) changed._elementsRevealState.emplace(element->ResourceId, false);
    return changed;
}

CollectionData CollectionData::SetRevealed(const std::string& itemId, bool isRevealed) const {
    if (IsRevealed(itemId) == isRevealed) return *this;
    CollectionData changed = *this;
    changed._elementsRevealState[itemId] = isRevealed;
    if (changed.IsFullyRevealed()) changed._state = CollectionState::Revealed;
    return changed;
}

CollectionData CollectionData::SetCollected() const {
    if (_state != CollectionState::NotComplete) return *this;
    CollectionData changed = *this;
    changed._state = IsFullyRevealed() ? CollectionState::Revealed : CollectionState::WaitingForReveal;
    return changed;
}

}  // namespace Quarro
