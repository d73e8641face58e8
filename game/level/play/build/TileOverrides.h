#pragma once

#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/content/tiles/CTile.h"

#include <functional>
#include <unordered_map>

namespace Quarro {

// Cells whose tile is that of an object which stands there, in place of the level's own.
class TileOverrides {
public:
    // Null where the level's own counts.
    CTile* Find(Vector2Int cell) const;
    // Whose tile it is.
    ConfigurableSceneObject* OwnerOf(Vector2Int cell) const;

    // The tile counts from now on. `follow` hears of each of its states.
    void Add(Held<CTile> tile, ConfigurableSceneObject& owner, std::function<void(const TileState&)> follow);
    // Tells which cells are the level's again: only those that nobody else has taken since.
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
