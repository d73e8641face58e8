#pragma once

#include "game/app/databases/DatabaseSingleton.h"
#include "game/app/databases/IdentifiableScriptable.h"

#include <algorithm>
#include <stdexcept>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Quarro::Core::Databases {

// All content of one kind. The order can matter: stages, for example, are in the order in which players reach
// them.
template <class Self, std::derived_from<IdentifiableScriptable> Item>
class IdentifiableDatabaseSingleton : public DatabaseSingleton<Self> {
public:
    using ItemPointer = std::shared_ptr<const Item>;

    static void Describe(Description<IdentifiableDatabaseSingleton>& fields) {
        fields.Add("Items", &IdentifiableDatabaseSingleton::Items);
    }

    const std::vector<ItemPointer>& All() const { return Items; }
    // Null if there is no such item. Throws if two items have the same id.
    ItemPointer GetItem(std::string_view itemId) const {
        if (itemId.empty()) return nullptr;
        if (_cache.empty()) Cache();
        auto found = _cache.find(itemId);
        return found == _cache.end() ? nullptr : found->second;
    }
    // Null if no item matches.
    template <std::predicate<const Item&> F>
    ItemPointer First(F matches) const {
        auto found = std::ranges::find_if(Items, [&](const ItemPointer& item) { return matches(*item); });
        return found == Items.end() ? nullptr : *found;
    }
    ItemPointer First() const { return Items.empty() ? nullptr : Items.front(); }
    // -1 if there is no such item.
    int IndexOf(std::string_view itemId) const {
        auto found = std::ranges::find(
            Items, itemId, [](const ItemPointer& item) -> std::string_view { return item->ResourceId; });
        return found == Items.end() ? -1 : static_cast<int>(found - Items.begin());
    }

    std::vector<ItemPointer> Items;

private:
    void Cache() const {
        std::unordered_map<std::string_view, ItemPointer> cache;
        for (const ItemPointer& item : Items) {
            if (!cache.emplace(item->ResourceId, item).second)
                throw std::logic_error("two items of " + std::string(TypeName<Self>()) + " have the id \"" +
                                       item->ResourceId + "\"");
        }
        _cache = std::move(cache);
    }

    // By id. The keys point into the items.
    mutable std::unordered_map<std::string_view, ItemPointer> _cache;
};

}  // namespace Quarro::Core::Databases
