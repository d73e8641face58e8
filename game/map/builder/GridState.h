#pragma once

#include "engine/flow/ObservableMap.h"
#include "game/app/tools/CellUtils.h"
#include "game/map/builder/CMapTile.h"

#include <string>
#include <vector>

namespace Quarro {

class MapGateObject;
class MapLevelObject;
class MapPortalObject;
class MapRuinObject;

// The cells of a map and everything on them.
struct GridState {
    // In cells.
    Vector2Int Size;
    // One per cell, row by row.
    std::vector<Held<CMapTile>> Tiles;

    // In the order in which they were added. If the editor removes an object and puts it straight back, the
    // object keeps its index.
    ObservableList<Ref<MapObject>> Objects;
    // `Levels`, `Gates` and `Ruins` are keyed by level id, object id and ruin id respectively.
    ObservableMap<std::string, Ref<MapLevelObject>> Levels;
    ObservableMap<std::string, Ref<MapGateObject>> Gates;
    ObservableMap<std::string, Ref<MapRuinObject>> Ruins;
    Property<Ref<MapPortalObject>> Portal;

    // Returns null outside the map.
    CMapTile* TileAt(Vector2Int cell) const {
        if (Tiles.empty() || !Utils::CellUtils::IsInside(cell, Size)) return nullptr;
        return Tiles[static_cast<std::size_t>(Utils::CellUtils::CellToIndex(Size, cell))].Get();
    }
};

}  // namespace Quarro
