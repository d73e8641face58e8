#pragma once

#include "game/level/ground/GroundCutter.h"

#include <optional>

namespace Quarro {

// How the whole level looks: each cell is cut when the level is there, and again when one beside it opens.
class Ground {
public:
    // It must live longer.
    explicit Ground(GroundMap& map) : _map(map) {}

    // The mosaics are those of the cells, row by row from the lower left of the ring around the level. Null
    // for what looks its own way.
    void Build(const LevelGrid& grid, Vector2Int size, std::shared_ptr<const WorldItem> world,
               std::vector<Ref<Mosaic>> mosaics, GroundMap::IsThing isThing, TakenPlaces things);
    void Clear();
    // An open level's lawn goes on beyond its ring, and if it is narrower than the screen, all of its ground.
    void BuildBeyond(SceneObject& root) const;
    // A cell has changed.
    void Follow(const TileState& state);

private:
    // Null for what looks its own way, and outside the ring.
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
