#pragma once

namespace Engine {

// What a map holds under this key, or the other value if it has no such key.
template <class Map>
typename Map::mapped_type GetOrDefault(const Map& map, const typename Map::key_type& key,
                                       typename Map::mapped_type fallback = {}) {
    auto found = map.find(key);
    return found == map.end() ? fallback : found->second;
}

}  // namespace Engine
