#pragma once

#include "game/level/ground/GroundTiler.h"

#include <optional>

namespace Quarro {

// Draws a level's ground. Chooses the sprites of each cell when the level is built, and again when a
// neighbouring cell is dug or destroyed.
class Ground {
public:
    // `map` must outlive this.
    explicit Ground(GroundMap& map) : _map(map) {}

    // `mosaics` has one entry per cell, row by row from the lower left, including the border cells around the
    // level. Cells whose entry is null aren't drawn.
    void Build(const LevelGrid& grid, Vector2Int size, std::shared_ptr<const WorldItem> world,
               std::vector<Ref<Mosaic>> mosaics, GroundMap::IsSolidObject isSolidObject,
               PlacesToKeepClear placesToKeepClear);
    // Makes `UpdateCell` do nothing until the next `Build`. What is drawn stays as it is.
    void StopUpdates();
    // Replaces the children of `root` with ground that continues the level to the left and right of its
    // border cells, or with nothing if the level has no sky. Call `Build` first.
    void BuildOuterGround(SceneObject& root) const;
    // Call this whenever a cell has changed.
    void UpdateCell(const TileState& state);

private:
    // Returns null for cells without a mosaic, and beyond the border cells.
    Mosaic* MosaicAt(Vector2Int cell) const;
    void BuildCell(Vector2Int cell);
    void KeepOldEdges(Vector2Int cell);

    GroundMap& _map;
    RockBlocks _blocks;
    std::shared_ptr<const WorldItem> _world;
    std::optional<GroundTiler> _tiler;
    std::vector<Ref<Mosaic>> _mosaics;
};

}  // namespace Quarro
