#pragma once

#include "engine/base/Vector2Int.h"
#include "game/app/values/TileTypeEnum.h"
#include "game/content/layers/GraphicsLayerEnum.h"

#include <vector>

// What lies before what, in levels and on maps.
namespace Quarro::LayerUtils {

// The first of them is where things go that name no other.
const std::vector<GraphicsLayerEnum>& GetFiltered(LayerFilterEnum filter);
// Those below 0 come last.
const std::vector<MapGraphicsLayerEnum>& GetMapFiltered(MapLayerFilterEnum filter);

// Harder tiles lie before softer ones.
int TileTypeToSortingOrder(TileTypeEnum type);
// Of the tile, and of what one stands on.
int GetTileSortingOrder(TileTypeEnum type);
int GetTilePlatformSortingOrder(TileTypeEnum type);

// What is nearer to the viewer lies in front.
int MapCellToSortingOrder(Vector2 position);
constexpr int MapCellToSortingOrder(Vector2Int cell) { return -(cell.X + cell.Y) * 100; }

}  // namespace Quarro::LayerUtils
