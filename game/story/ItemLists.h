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

// Returns the item with this id, or null.
template <class Item>
std::shared_ptr<const Item> FindById(const std::vector<std::shared_ptr<const Item>>& items,
                                     decltype(Item::Id) id) {
    auto found = std::ranges::find(items, id, [](const auto& item) { return item->Id; });
    return found == items.end() ? nullptr : *found;
}

// Throws if two items have the same id.
template <class Item>
void RequireUniqueIds(const std::vector<std::shared_ptr<const Item>>& items) {
    for (const auto& item : items) {
        if (FindById(items, item->Id) != item) throw DataError("two items have the id " + EnumText(item->Id));
    }
}

// Loads all items in a folder and its subfolders. Throws if two of them have the same id.
template <class Item>
std::vector<std::shared_ptr<const Item>> LoadFolder(const std::string& folder) {
    std::vector<std::shared_ptr<const Item>> items;
    for (const std::string& address : Assets::Current().List(folder, AssetLoader<Item>::Extension))
        items.push_back(Assets::Current().Load<Item>(address));
    RequireUniqueIds(items);
    return items;
}

}  // namespace Quarro
