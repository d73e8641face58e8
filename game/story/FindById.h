#pragma once

#include "engine/data/DataError.h"
#include "game/Namespaces.h"

#include <algorithm>
#include <memory>
#include <vector>

namespace Quarro {

// Null if there is none.
template <class Item>
std::shared_ptr<const Item> FindById(const std::vector<std::shared_ptr<const Item>>& items,
                                     decltype(Item::Id) id) {
    auto found = std::ranges::find(items, id, [](const auto& item) { return item->Id; });
    return found == items.end() ? nullptr : *found;
}

// For lists of content: throws if two have the same.
template <class Item>
void RefuseTwoOfOneId(const std::vector<std::shared_ptr<const Item>>& items) {
    for (const auto& item : items) {
        if (FindById(items, item->Id) != item) throw DataError("two have the id " + EnumText(item->Id));
    }
}

}  // namespace Quarro
