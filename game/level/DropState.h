#pragma once

#include "engine/flow/ObservableMap.h"
#include "game/content/items/CollectableItem.h"

#include <memory>
#include <string>

namespace Quarro {

// What there is to pick up in the level, and what of it has been.
class DropState {
public:
    struct Data {
        std::shared_ptr<const CollectableItem> Item;
        // In an earlier play, or in this one.
        bool WasCollected = false;
        bool BecameCollected = false;

        bool IsCollected() const { return WasCollected || BecameCollected; }
    };

    // By the ids of the placed objects.
    ObservableMap<std::string, Data> Objects;

    bool IsObjectCollected(const std::string& objectId) const;
    // At any of its places.
    bool IsItemCollected(const CollectableItem& item) const;
};

}  // namespace Quarro
