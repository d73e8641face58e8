#pragma once

#include "engine/base/Vector2Int.h"
#include "game/app/values/TileTypeEnum.h"
#include "game/content/layers/GraphicsLayerEnum.h"

#include <vector>

// The drawing order in levels and on maps.
namespace Quarro::LayerUtils {

// Returns the layers that `filter` covers, from back to front. Objects that name an unknown layer go into the
// first of these.
const std::vector<GraphicsLayerEnum>& GetFiltered(LayerFilterEnum filter);
// Like `GetFiltered`, but for maps. Layers with negative values come last here, so the first layer of `Any`
// is `PatternsLayer`.
const std::vector<MapGraphicsLayerEnum>& GetMapFiltered(MapLayerFilterEnum filter);

// Harder tiles are drawn in front of softer ones.
int TileTypeToSortingOrder(TileTypeEnum type);
// The sorting orders of a tile, and of the floor on top of it.
int GetTileSortingOrder(TileTypeEnum type);
int GetTilePlatformSortingOrder(TileTypeEnum type);

// Cells nearer to the viewer are drawn in front.
int MapCellToSortingOrder(Vector2 position);
constexpr int MapCellToSortingOrder(Vector2Int cell) { return -(cell.X + cell.Y) * 100; }

}  // namespace Quarro::LayerUtils
