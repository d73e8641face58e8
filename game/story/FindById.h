#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/AssetField.h"
#include "engine/data/DataError.h"
#include "game/Namespaces.h"

#include <algorithm>
#include <memory>
#include <string>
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

// All that lie below a folder. Throws if two have the same id.
template <class Item>
std::vector<std::shared_ptr<const Item>> LoadFolder(const std::string& folder) {
    std::vector<std::shared_ptr<const Item>> items;
    for (const std::string& address : Assets::Current().List(folder, AssetKind<Item>::Extension))
        items.push_back(Assets::Current().Load<Item>(address));
    RefuseTwoOfOneId(items);
    return items;
}

}  // namespace Quarro
