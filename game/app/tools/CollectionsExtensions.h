#pragma once

#include "game/Namespaces.h"

#include <concepts>
#include <type_traits>
#include <utility>

// Shorter ways to look things up in maps.
namespace Corvane::SDK::Utils {

// Returns the default for a missing key. `defaultValue` is the default itself, or a function that returns it.
template <class Value, class Default>
Value ResolveDefault(Default&& defaultValue) {
    if constexpr (std::invocable<Default>) {
        return std::forward<Default>(defaultValue)();
    } else {
        return std::forward<Default>(defaultValue);
    }
}

template <class Map, class Default = typename Map::mapped_type>
typename Map::mapped_type GetOrDefault(const Map& map, const typename Map::key_type& key,
                                       Default&& defaultValue = {}) {
    auto found = map.find(key);
    if (found != map.end()) return found->second;
    return ResolveDefault<typename Map::mapped_type>(std::forward<Default>(defaultValue));
}

// Like `GetOrDefault`, but also inserts the default.
template <class Map, class Default>
typename Map::mapped_type& GetOrUpdate(Map& map, const typename Map::key_type& key, Default&& defaultValue) {
    auto found = map.find(key);
    if (found != map.end()) return found->second;
    return map.emplace(key, ResolveDefault<typename Map::mapped_type>(std::forward<Default>(defaultValue)))
        .first->second;
}

// Returns the first key that holds this value, or else `defaultKey`.
template <class Map>
typename Map::key_type GetKeyOfValue(const Map& map, const typename Map::mapped_type& value,
                                     typename Map::key_type defaultKey = {}) {
    for (const auto& [key, mappedValue] : map) {
        if (mappedValue == value) return key;
    }
    return defaultKey;
}

}  // namespace Corvane::SDK::Utils
