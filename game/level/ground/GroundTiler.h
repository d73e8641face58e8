#pragma once

#include "game/content/items/TileGraphicsSet.h"
#include "game/level/grid/ObjectPositions.h"
#include "game/level/ground/GroundMap.h"
#include "game/level/ground/Mosaic.h"
#include "game/level/ground/StoneBlocks.h"

namespace Quarro {

class WorldItem;

// Chooses the sprites of a cell, depending on the cells around it: soil is one soft mass, rock is laid in
// blocks.
class GroundTiler {
public:
    // `map`, `blocks` and `world` must outlive this.
    GroundTiler(const GroundMap& map, const StoneBlocks& blocks, const WorldItem& world,
                ObjectPositions objects);

    void TileCell(Vector2Int cell, Mosaic& into) const;

private:
    using Sprites = TileGraphicsSet::Sprites;

    // Chooses by the cell's `Visual` number, so that the cell looks the same each time. `salt` varies the
    // choice, for instance between the two sides of a cell. Its exact value doesn't matter.
    const std::shared_ptr<Sprite>& Choose(const Sprites& sprites, Vector2Int cell, int salt) const;

    void LaySoil(Vector2Int cell, bool hadBuriedObject, Mosaic& into) const;
    void AddQuarter(Vector2Int cell, int side, int upOrDown, Mosaic& into) const;
    // `hadBuriedObject`: the cell already showed something buried.
    void AddMarks(Vector2Int cell, bool isWhole, bool hadBuriedObject, Mosaic& into) const;
    // Whether there is no open cell in or around this area.
    bool IsEnclosed(Vector2Int upperLeft, Vector2Int size) const;
    void FillCorners(Vector2Int cell, Mosaic& into) const;
    void LayStone(Vector2Int cell, Mosaic& into) const;
    void AddJoint(Vector2Int cell, Mosaic& into) const;
    void AddFloor(Vector2Int cell, const TileGraphicsSet& set, int order, Mosaic& into) const;
    bool NeedsBackWall(Vector2Int cell) const;
    void AddBackWall(Vector2Int cell, Mosaic& into) const;
    void AddBackWallEnds(Vector2Int cell, Mosaic& into) const;
    void AddBackground(Vector2Int cell, Mosaic& into) const;
    void AddShades(Vector2Int cell, Mosaic& into) const;

    const GroundMap& _map;
    const StoneBlocks& _blocks;
    const ObjectPositions _objects;
    const TileGraphicsSet& _soil;
    const TileGraphicsSet& _stone;
    const TileGraphicsSet& _brittle;
    const TileGraphicsSet& _air;
};

}  // namespace Quarro
