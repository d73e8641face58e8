#pragma once

#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/content/tiles/CTile.h"

#include <functional>
#include <unordered_map>

namespace Quarro {

// The tiles that objects supply in place of the level's own.
class TileOverrides {
public:
    // Returns null if the cell has the level's own tile.
    CTile* Find(Vector2Int cell) const;
    // Returns the object that supplied the cell's tile, or null.
    ConfigurableSceneObject* OwnerOf(Vector2Int cell) const;

    // Puts a tile in its cell. `onState` gets the tile's current state, then each new one.
    void Add(Held<CTile> tile, ConfigurableSceneObject& owner, std::function<void(const TileState&)> onState);
    // Removes an object's tiles. Returns their cells, except those that another object has taken over since.
    std::vector<Vector2Int> Release(const Ref<ConfigurableSceneObject>& owner);
    void Clear() { _entries.clear(); }

private:
    struct Entry {
        Held<CTile> Tile;
        Ref<ConfigurableSceneObject> Owner;
        Subscription StateSubscription;
    };
    std::unordered_map<Vector2Int, Entry> _entries;
};

}  // namespace Quarro
