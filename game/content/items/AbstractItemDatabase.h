#pragma once

#include "engine/data/AssetField.h"
#include "game/app/databases/IdentifiableScriptable.h"

#include <algorithm>
#include <concepts>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Quarro {

// The items of one kind that belong to a world or stage, in the order in which they were added.
template <std::derived_from<IdentifiableScriptable> Item>
class AbstractItemDatabase {
public:
    using ItemPointer = std::shared_ptr<Item>;

    virtual ~AbstractItemDatabase() = default;

    bool IsLoaded() const { return !_items.empty(); }
    // Returns false if there already is an item with this id. That item stays.
    bool Add(ItemPointer item) {
        if (!_cachedItems.emplace(item->ResourceId, item).second) return false;
        _items.push_back(std::move(item));
        return true;
    }
    // Adds all items in a folder of assets and its subfolders. An empty name adds none.
    void AddFolder(const std::string& folder) {
        if (folder.empty()) return;
        Assets& assets = Assets::Current();
        for (const std::string& address : assets.List(folder, AssetLoader<Item>::Extension))
            Add(assets.Load<Item>(address));
    }
    virtual void Clear() {
        _cachedItems.clear();
        _items.clear();
    }

    const std::vector<ItemPointer>& All() const { return _items; }
    // Null if there is no such item.
    ItemPointer GetItem(std::string_view itemId) const {
        auto found = _cachedItems.find(itemId);
        return found == _cachedItems.end() ? nullptr : found->second;
    }

private:
    std::vector<ItemPointer> _items;
    // By id. The keys point into the items, so an item's id mustn't change while it is in the database.
    std::unordered_map<std::string_view, ItemPointer> _cachedItems;
};

}  // namespace Quarro
