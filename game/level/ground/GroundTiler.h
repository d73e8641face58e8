#pragma once

#include "game/content/items/TileGraphicsSet.h"
#include "game/level/grid/PlacesToKeepClear.h"
#include "game/level/ground/GroundMap.h"
#include "game/level/ground/Mosaic.h"
#include "game/level/ground/RockBlocks.h"

namespace Quarro {

class WorldItem;

// Chooses the sprites of a cell, depending on the cells around it: earth is one soft mass, rock is laid in
// blocks.
class GroundTiler {
public:
    // `map`, `blocks` and `world` must outlive this.
    GroundTiler(const GroundMap& map, const RockBlocks& blocks, const WorldItem& world,
                PlacesToKeepClear placesToKeepClear);

    void BuildCell(Vector2Int cell, Mosaic& mosaic) const;

private:
    using Sprites = TileGraphicsSet::Sprites;

    // Chooses by the cell's `Visual` number, so that the cell looks the same each time. `salt` varies the
    // choice, for instance between the two sides of a cell. Its exact value doesn't matter.
    const std::shared_ptr<Sprite>& Choose(const Sprites& sprites, Vector2Int cell, int salt) const;

    // `hadBuriedThing`: the cell already showed something buried.
    void LayEarth(Vector2Int cell, bool hadBuriedThing, Mosaic& mosaic) const;
    void AddQuarter(Vector2Int cell, int directionX, int directionY, Mosaic& mosaic) const;
    void AddEmbeddedDetails(Vector2Int cell, bool isEnclosed, bool hadBuriedThing, Mosaic& mosaic) const;
    // Whether there is no open cell in or around this area.
    bool IsEnclosed(Vector2Int upperLeft, Vector2Int size) const;
    void FillCorners(Vector2Int cell, Mosaic& mosaic) const;
    void LayRock(Vector2Int cell, Mosaic& mosaic) const;
    void AddJoint(Vector2Int cell, Mosaic& mosaic) const;
    void AddFloor(Vector2Int cell, const TileGraphicsSet& set, int order, Mosaic& mosaic) const;
    bool NeedsBackWall(Vector2Int cell) const;
    void AddBackWall(Vector2Int cell, Mosaic& mosaic) const;
    void AddBackWallEnds(Vector2Int cell, Mosaic& mosaic) const;
    void AddBackground(Vector2Int cell, Mosaic& mosaic) const;
    void AddShadows(Vector2Int cell, Mosaic& mosaic) const;

    const GroundMap& _map;
    const RockBlocks& _blocks;
    const PlacesToKeepClear _placesToKeepClear;
    const TileGraphicsSet& _earth;
    const TileGraphicsSet& _rock;
    const TileGraphicsSet& _brittle;
    const TileGraphicsSet& _air;
};

}  // namespace Quarro
