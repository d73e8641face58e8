#pragma once

#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/content/tiles/CTile.h"

#include <functional>
#include <unordered_map>

namespace Quarro {

// Cells whose tile belongs to an object that stands there, rather than to the level.
class TileOverrides {
public:
    // Null if the level's own tile counts.
    CTile* Find(Vector2Int cell) const;
    // Returns the object whose tile it is, or null.
    ConfigurableSceneObject* OwnerOf(Vector2Int cell) const;

    // The tile counts from now on. `follow` gets each of its states.
    void Add(Held<CTile> tile, ConfigurableSceneObject& owner, std::function<void(const TileState&)> follow);
    // Returns the cells that belong to the level again: only those that no other object has taken since.
    std::vector<Vector2Int> Release(const Ref<ConfigurableSceneObject>& owner);
    void Clear() { _entries.clear(); }

private:
    struct Entry {
        Held<CTile> Tile;
        Ref<ConfigurableSceneObject> Owner;
        Subscription Following;
    };
    std::unordered_map<Vector2Int, Entry> _entries;
};

}  // namespace Quarro
