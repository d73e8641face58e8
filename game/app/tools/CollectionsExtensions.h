#pragma once

#include "game/Namespaces.h"

#include <concepts>
#include <type_traits>
#include <utility>

// Shorter ways to look things up in maps.
namespace Corvane::SDK::Utils {

// Returns the default for a missing key. `otherwise` is the default itself, or a function that returns it.
template <class Value, class Default>
Value DefaultFrom(Default&& otherwise) {
    if constexpr (std::invocable<Default>) {
        return std::forward<Default>(otherwise)();
    } else {
        return std::forward<Default>(otherwise);
    }
}

template <class Map, class Default = typename Map::mapped_type>
typename Map::mapped_type GetOrDefault(const Map& map, const typename Map::key_type& key,
                                       Default&& otherwise = {}) {
    auto found = map.find(key);
    if (found != map.end()) return found->second;
    return DefaultFrom<typename Map::mapped_type>(std::forward<Default>(otherwise));
}

// Like `GetOrDefault`, but also inserts the default.
template <class Map, class Default>
typename Map::mapped_type& GetOrUpdate(Map& map, const typename Map::key_type& key, Default&& otherwise) {
    auto found = map.find(key);
    if (found != map.end()) return found->second;
    return map.emplace(key, DefaultFrom<typename Map::mapped_type>(std::forward<Default>(otherwise)))
        .first->second;
}

// Returns the first key that holds this value, or else `otherwise`.
template <class Map>
typename Map::key_type GetKeyOfValue(const Map& map, const typename Map::mapped_type& value,
                                     typename Map::key_type otherwise = {}) {
    for (const auto& [key, held] : map) {
        if (held == value) return key;
    }
    return otherwise;
}

}  // namespace Corvane::SDK::Utils
