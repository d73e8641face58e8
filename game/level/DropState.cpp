/*
 * Answers from `Objects` what has been collected; unknown ids and items count as not collected.
 */
#include "game/level/DropState.h"

#include <algorithm>

namespace Quarro {

bool DropState::IsObjectCollected(const std::string& objectId) const {
    const Data* data = Objects.Find(objectId);
    return data && data->IsCollected();
}

// Compares items by address, so an equal copy doesn't match.
bool DropState::IsItemCollected(const CollectableItem& item) const {
    return std::any_of(Objects.begin(), Objects.end(), [&](const auto& entry) {
        return entry.Value.Item.get() == &item && entry.Value.IsCollected();
    });
}

}  // namespace Quarro
