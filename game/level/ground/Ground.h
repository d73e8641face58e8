#pragma once

#include "game/level/ground/GroundCutter.h"

#include <optional>

namespace Quarro {

// The look of the level's ground. Each cell gets its own once the level is built, and a new one when a
// neighbour opens.
class Ground {
public:
    // `map` must outlive this.
    explicit Ground(GroundMap& map) : _map(map) {}

    // `mosaics` has one for each cell, row by row from the lower left of the ring around the level. Cells
    // without one are never drawn.
    void Build(const LevelGrid& grid, Vector2Int size, std::shared_ptr<const WorldItem> world,
               std::vector<Ref<Mosaic>> mosaics, GroundMap::IsSolidObject isSolidObject, TakenPlaces things);
    void Clear();
    // Extends an open level's lawn beyond its ring, and all of its ground if it is narrower than the screen.
    void BuildBeyond(SceneObject& root) const;
    // Call this when a cell has changed.
    void UpdateCell(const TileState& state);

private:
    // Null for cells without one, and outside the ring.
    Mosaic* MosaicAt(Vector2Int cell) const;
    void Cut(Vector2Int cell);
    void CoverAround(Vector2Int cell);

    GroundMap& _map;
    StoneBlocks _blocks;
    std::shared_ptr<const WorldItem> _world;
    std::optional<GroundCutter> _cutter;
    std::vector<Ref<Mosaic>> _mosaics;
};

}  // namespace Quarro
