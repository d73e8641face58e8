#include "game/level/ground/GroundTiler.h"

#include "engine/base/Hash.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/items/WorldItem.h"
#include "game/content/layers/LayerUtils.h"

#include <algorithm>

namespace Quarro {

using Part = Mosaic::Part;

namespace {

constexpr Vector2 UpperLeft{-0.5f, 0.5f};
constexpr int WallOrder = static_cast<int>(GraphicsLayerEnum::BackgroundLayer2) + 8;
constexpr int ShadowOrder = static_cast<int>(GraphicsLayerEnum::DecorLayer1);
// Details on the underside of a tile are drawn behind characters that walk below it.
constexpr int UndersideOrder = static_cast<int>(GraphicsLayerEnum::DecorLayer2);
// Joints fill the gap where four cells meet. They are drawn in front of plain earth, but behind its details
// and all stone.
constexpr int JointOrder = static_cast<int>(GraphicsLayerEnum::TileBottom) + 3;

}  // namespace

GroundTiler::GroundTiler(const GroundMap& map, const RockBlocks& blocks, const WorldItem& world,
                         PlacesToKeepClear placesToKeepClear)
    : _map(map),
      _blocks(blocks),
      _placesToKeepClear(std::move(placesToKeepClear)),
      _earth(world.GetSetByType(TileTypeEnum::DefaultDiggable)),
      _rock(world.GetSetByType(TileTypeEnum::DefaultIndestructible)),
      _brittle(world.GetSetByType(TileTypeEnum::DefaultDestructible)),
      _air(world.GetSetByType(TileTypeEnum::Empty)) {}

const std::shared_ptr<Sprite>& GroundTiler::Choose(const Sprites& sprites, Vector2Int cell, int salt) const {
    static const std::shared_ptr<Sprite> noSprite;
    if (sprites.empty()) return noSprite;
    return sprites[static_cast<std::size_t>(_map.VisualOf(cell) / 3 + salt) % sprites.size()];
}

void GroundTiler::BuildCell(Vector2Int cell, Mosaic& mosaic) const {
    if (_map.IsOpen(cell)) {
        // Replaces only what is behind the tile: while it is being dug, the rest can still be seen.
        mosaic.Remove(Part::Background);
        return AddBackground(cell, mosaic);
    }
    const bool hadBuriedThing = std::ranges::any_of(mosaic.Pieces(), [this](const Mosaic::Piece& piece) {
        return std::ranges::find(_earth.EmbeddedDetails.Inside, piece.Sprite) !=
               _earth.EmbeddedDetails.Inside.end();
    });
    mosaic.Clear();
    if (NeedsBackWall(cell)) AddBackWall(cell, mosaic);
    switch (_map.MatterAt(cell)) {
        case Matter::Air:
        case Matter::Object:
            break;
        case Matter::Earth:
            LayEarth(cell, hadBuriedThing, mosaic);
            AddFloor(cell, _earth, LayerUtils::GetTilePlatformSortingOrder(TileTypeEnum::DefaultDiggable),
                     mosaic);
            break;
        case Matter::Rock:
            FillCorners(cell, mosaic);
            LayRock(cell, mosaic);
            AddFloor(cell, _rock,
                     LayerUtils::GetTilePlatformSortingOrder(TileTypeEnum::DefaultIndestructible), mosaic);
            break;
        case Matter::Brittle: {
            const int order = LayerUtils::GetTileSortingOrder(TileTypeEnum::DefaultDestructible);
            FillCorners(cell, mosaic);
            mosaic.Add({.Sprite = Choose(_brittle.Tiles, cell, 0), .Position = UpperLeft, .Order = order});
            AddFloor(cell, _brittle,
                     LayerUtils::GetTilePlatformSortingOrder(TileTypeEnum::DefaultDestructible), mosaic);
            break;
        }
    }
    AddJoint(cell, mosaic);
}

void GroundTiler::LayEarth(Vector2Int cell, bool hadBuriedThing, Mosaic& mosaic) const {
    bool isEnclosed = true;
    for (int y = -1; y <= 1 && isEnclosed; ++y) {
        for (int x = -1; x <= 1; ++x) isEnclosed &= !_map.IsOpen(cell + Vector2Int(x, y));
    }
    if (isEnclosed) {
        mosaic.Add({.Sprite = Choose(_earth.Quarters.Full, cell, 0),
                    .Position = UpperLeft,
                    .Order = LayerUtils::GetTileSortingOrder(TileTypeEnum::DefaultDiggable),
                    .Scale = {2, 2}});
    } else {
        for (int directionX : {-1, 1}) {
            for (int directionY : {-1, 1}) AddQuarter(cell, directionX, directionY, mosaic);
        }
    }
    AddEmbeddedDetails(cell, isEnclosed, hadBuriedThing, mosaic);
    // Decals lie only where four tiles of earth meet, so that they don't clutter the edges.
    const Vector2Int right(1, 0), up(0, 1);
    if (_map.MatterAt(cell + right) == Matter::Earth && _map.MatterAt(cell + up) == Matter::Earth &&
        _map.MatterAt(cell + right + up) == Matter::Earth) {
        mosaic.Add({.Sprite = Choose(_earth.Decals, cell, cell.X * 5 + cell.Y * 3),
                    .Position = {0.5f, 0.5f},
                    .Order = LayerUtils::GetTileSortingOrder(TileTypeEnum::DefaultDiggable) + 2,
                    .Part = Part::Detail});
    }
}

// Adds stones, roots and buried things, so that long edges aren't bare and digging turns something up. How
// often they appear is a matter of taste.
void GroundTiler::AddEmbeddedDetails(Vector2Int cell, bool isEnclosed, bool hadBuriedThing,
                                     Mosaic& mosaic) const {
    const TileGraphicsSet::EmbeddedDetailSprites& details = _earth.EmbeddedDetails;
    const std::uint64_t randomBits =
        Hash().Add(cell.X).Add(cell.Y).Add(_map.VisualOf(cell)).Value() >> 20 & 0xffff;
    const float shift = static_cast<float>(randomBits >> 8 & 15) / 15 - 0.5f;
    const int order = LayerUtils::GetTileSortingOrder(TileTypeEnum::DefaultDiggable);
    auto add = [&](const Sprites& sprites, Vector2 position, int sortingOrder) {
        if (sprites.empty()) return;
        mosaic.Add({.Sprite = sprites[(randomBits >> 4) % sprites.size()],
                    .Position = position,
                    .Order = sortingOrder,
                    .Part = Part::Detail,
                    .IsMirrored = (randomBits >> 12 & 1) != 0});
    };
    // A buried thing that was shown before stays, even if the cell beside it has been dug.
    if (hadBuriedThing || (isEnclosed && randomBits % 11 == 0))
        add(details.Inside, {shift * 0.3f, shift * -0.4f}, order + 3);
    if (isEnclosed) return;
    // Roots and the like grow only where the edge continues in a straight line through both neighbouring
    // cells.
    auto isEdge = [&](Vector2Int edgeCell, Vector2Int direction) {
        return _map.MatterAt(edgeCell) == Matter::Earth && _map.IsOpen(edgeCell + direction);
    };
    const Vector2Int up(0, 1), right(1, 0);
    if (randomBits % 3 == 0 && isEdge(cell, -up) && isEdge(cell - right, -up) && isEdge(cell + right, -up) &&
        !_placesToKeepClear.IsAnyNear(cell))
        add(details.Bottom, {shift * 0.5f, -0.45f}, UndersideOrder);
    for (int directionX : {-1, 1}) {
        const Vector2Int direction(directionX, 0);
        if ((randomBits >> (directionX + 2)) % 3 == 0 && isEdge(cell, direction) &&
            isEdge(cell + up, direction) && isEdge(cell - up, direction))
            add(details.Side, {static_cast<float>(directionX) * 0.48f, shift * 0.6f}, order + 3);
    }
}

void GroundTiler::AddQuarter(Vector2Int cell, int directionX, int directionY, Mosaic& mosaic) const {
    const Vector2Int cellBeside = cell + Vector2Int(directionX, 0),
                     cellAboveOrBelow = cell + Vector2Int(0, directionY),
                     diagonalCell = cell + Vector2Int(directionX, directionY);
    const bool isUpper = directionY > 0, isOpenBeside = _map.IsOpen(cellBeside),
               isOpenAboveOrBelow = _map.IsOpen(cellAboveOrBelow);
    // An inner corner: only the diagonal cell is open. Stone on either side is treated like earth, but
    // objects that fill a cell have edges of their own.
    const bool isInnerCorner = !isOpenBeside && !isOpenAboveOrBelow && _map.IsOpen(diagonalCell) &&
                               _map.MatterAt(cellBeside) != Matter::Object &&
                               _map.MatterAt(cellAboveOrBelow) != Matter::Object;

    const TileGraphicsSet::QuarterSprites& usualQuarters = _earth.Quarters;
    const TileGraphicsSet::QuarterSprites& lawnQuarters = _earth.LawnQuarters;
    const bool isLawn = isUpper && (isInnerCorner ? _map.MatterAt(cellBeside) == Matter::Earth &&
                                                        _map.HasLawnBelow(diagonalCell)
                                                  : _map.HasLawnBelow(cellAboveOrBelow));
    auto lawnOrUsual = [isLawn](const Sprites& lawnSprites, const Sprites& usualSprites) -> const Sprites& {
        return isLawn && !lawnSprites.empty() ? lawnSprites : usualSprites;
    };

    const Sprites* sprites = &usualQuarters.Full;
    if (isInnerCorner) {
        sprites = isUpper ? &lawnOrUsual(lawnQuarters.InnerCorner, usualQuarters.InnerCorner)
                          : &usualQuarters.LowInnerCorner;
    } else if (isOpenAboveOrBelow && isOpenBeside) {
        sprites = isUpper ? &lawnOrUsual(lawnQuarters.OuterCorner, usualQuarters.OuterCorner)
                          : &usualQuarters.LowOuterCorner;
    } else if (isOpenAboveOrBelow) {
        sprites = isUpper ? &lawnOrUsual(lawnQuarters.Top, usualQuarters.Top) : &usualQuarters.Bottom;
    } else if (isOpenBeside) {
        sprites = isUpper ? &usualQuarters.Side : &usualQuarters.LowSide;
    }
    const bool isFull = sprites == &usualQuarters.Full;
    // Where earth only fills the corners of a stone, the earth's rough side mustn't stick out beside the
    // stone.
    const float inset = _map.MatterAt(cell) != Matter::Earth && isOpenBeside ? 0.02f : 0;
    mosaic.Add(
        {.Sprite = Choose(*sprites, cell, directionX + directionY * 2 + 3),
         .Position = {static_cast<float>(directionX) * (0.5f - inset),
                      isFull && !isUpper ? 0 : static_cast<float>(directionY) / 2},
         .Order = LayerUtils::GetTileSortingOrder(TileTypeEnum::DefaultDiggable) + (isInnerCorner ? 1 : 0),
         .IsMirrored = directionX > 0});
}

void GroundTiler::LayRock(Vector2Int cell, Mosaic& mosaic) const {
    const bool isEnclosed = !_rock.EnclosedTiles.empty() && IsEnclosed(cell, _blocks.SizeAt(cell));
    const TileGraphicsSet::BlockSprites& blocks = isEnclosed ? _rock.EnclosedBlocks : _rock.Blocks;
    const Sprites* sprites = nullptr;
    switch (_blocks.KindAt(cell)) {
        case RockBlocks::Kind::Covered:
            return;
        case RockBlocks::Kind::Single:
            sprites = isEnclosed ? &_rock.EnclosedTiles : &_rock.Tiles;
            break;
        case RockBlocks::Kind::Wide:
            sprites = &blocks.Wide;
            break;
        case RockBlocks::Kind::Tall:
            sprites = &blocks.Tall;
            break;
        case RockBlocks::Kind::Big:
            sprites = &blocks.Big;
            break;
    }
    mosaic.Add({.Sprite = Choose(*sprites, cell, cell.X + cell.Y * 2 + 8),
                .Position = UpperLeft,
                .Order = LayerUtils::GetTileSortingOrder(TileTypeEnum::DefaultIndestructible)});
}

bool GroundTiler::IsEnclosed(Vector2Int upperLeft, Vector2Int size) const {
    for (int y = -size.Y; y <= 1; ++y) {
        for (int x = -1; x <= size.X; ++x) {
            if (_map.IsOpen(upperLeft + Vector2Int(x, y))) return false;
        }
    }
    return true;
}

// Stones have cut-off corners. Fills those that touch an open cell: with earth if there is earth beside them,
// with stone if the floor's sprite runs across the gap. Others stay open. `AddJoint` fills gaps between
// closed cells.
void GroundTiler::FillCorners(Vector2Int cell, Mosaic& mosaic) const {
    for (int directionX : {-1, 1}) {
        for (int directionY : {-1, 1}) {
            const Matter matterBeside = _map.MatterAt(cell + Vector2Int(directionX, 0)),
                         matterAboveOrBelow = _map.MatterAt(cell + Vector2Int(0, directionY));
            const Vector2Int diagonalCell = cell + Vector2Int(directionX, directionY);
            const bool isOpenDiagonally = _map.IsOpen(diagonalCell);
            if (matterBeside != Matter::Air && matterAboveOrBelow != Matter::Air && !isOpenDiagonally)
                continue;
            if (matterBeside == Matter::Earth || matterAboveOrBelow == Matter::Earth) {
                AddQuarter(cell, directionX, directionY, mosaic);
            } else if (directionY > 0 && matterBeside != Matter::Air &&
                       (matterAboveOrBelow == Matter::Air || _map.IsGardenVisible(diagonalCell))) {
                constexpr float JointOffset = 0.38f;
                mosaic.Add({.Sprite = _rock.Joint,
                            .Position = {static_cast<float>(directionX) * JointOffset, JointOffset},
                            .Order = JointOrder,
                            .Scale = {0.5f, 0.5f}});
            }
        }
    }
}

void GroundTiler::AddJoint(Vector2Int cell, Mosaic& mosaic) const {
    // Fills the gap between this cell and those to its right and above it. Border cells at the top and on the
    // right have no such neighbours. In a level with a sky, though, the ground continues to the right.
    if ((cell.X >= _map.Size().X && !_map.HasSky()) || cell.Y >= _map.Size().Y) return;
    bool hasEarth = false, hasStone = false;
    for (Vector2Int direction : {Vector2Int(0, 0), Vector2Int(1, 0), Vector2Int(0, 1), Vector2Int(1, 1)}) {
        const Matter matter = _map.MatterAt(cell + direction);
        // Objects that fill a cell have edges of their own.
        if (matter == Matter::Air || matter == Matter::Object) return;
        hasEarth |= matter == Matter::Earth;
        hasStone |= matter == Matter::Rock || matter == Matter::Brittle;
    }
    if (!hasStone) return;
    mosaic.Add(
        {.Sprite = hasEarth ? _earth.Joint : _rock.Joint, .Position = {0.5f, 0.5f}, .Order = JointOrder});
}

void GroundTiler::AddFloor(Vector2Int cell, const TileGraphicsSet& set, int order, Mosaic& mosaic) const {
    const Vector2Int up(0, 1);
    if (!_map.IsOpen(cell + up)) return;
    const bool isLawn = _map.HasLawnBelow(cell + up) && !set.LawnPlatforms.empty();
    const Sprites& floors = isLawn ? set.LawnPlatforms : set.Platforms;
    const Sprites& ends = isLawn ? set.LawnPlatformEnds : set.PlatformEnds;
    // Tiles show their part `Floor` only while the cell above is an open cell of the level. Border cells
    // beside the level have no such cell above them, so their floor belongs to the `Body`.
    const bool isBorder = !Utils::CellUtils::IsInside(cell, _map.Size());
    const bool isEarth = _map.MatterAt(cell) == Matter::Earth;
    for (int directionX : {-1, 1}) {
        auto add = [&](const Sprites& sprites, float position) {
            mosaic.Add({.Sprite = Choose(sprites, cell, directionX + 1),
                        .Position = {static_cast<float>(directionX) * position, 0.5f},
                        .Order = order,
                        .Part = isBorder ? Part::Body : Part::Floor,
                        .IsMirrored = directionX > 0});
        };
        const Vector2Int cellBeside = cell + Vector2Int(directionX, 0);
        const Matter matter = _map.MatterAt(cellBeside);
        const bool isStone = matter == Matter::Rock || matter == Matter::Brittle;
        const bool isOpenAboveNeighbour = _map.IsOpen(cellBeside + up);
        // The floor of a stone ends where the earth beside it begins. The floor of the earth continues behind
        // the stone.
        const bool isFloorEnd =
            matter == Matter::Air || (isOpenAboveNeighbour && matter == Matter::Earth && !isEarth);
        add(isFloorEnd && !ends.empty() ? ends : floors, 0.5f);
        if (isOpenAboveNeighbour && isStone && isEarth) add(ends, 1);
    }
}

// Whether to draw a wall of earth behind a closed cell, so that the garden in the background doesn't show at
// the cell's round corners and rough edges. If the garden can be seen right next to the cell, no wall is
// needed.
bool GroundTiler::NeedsBackWall(Vector2Int cell) const {
    if (!_map.HasSky()) return false;
    for (Vector2Int direction : {Vector2Int(-1, 0), Vector2Int(0, 1), Vector2Int(1, 0)}) {
        if (_map.IsGardenVisible(cell + direction)) return false;
    }
    return true;
}

void GroundTiler::AddBackWall(Vector2Int cell, Mosaic& mosaic) const {
    Mosaic::Piece wall{.Sprite = Choose(_air.Tiles, cell, cell.X),
                       .Position = UpperLeft,
                       .Order = WallOrder,
                       .Part = Part::Background};
    // The sprite is larger than its cell. It is shrunk in border cells, since nothing beyond them would cover
    // the part that sticks out.
    if (wall.Sprite && !Utils::CellUtils::IsInside(cell, _map.Size())) {
        wall.Position.X += wall.Sprite->Pivot().X;
        wall.Scale = {1 / wall.Sprite->Size().X, 1 / wall.Sprite->Size().Y};
    }
    mosaic.Add(std::move(wall));
}

// Ends the wall of earth where the garden can be seen beside the cell: the wall slopes down, with grass at
// its top.
void GroundTiler::AddBackWallEnds(Vector2Int cell, Mosaic& mosaic) const {
    const Vector2Int up(0, 1);
    const bool isHighest = !_map.IsOpen(cell + up) || _map.IsGardenVisible(cell + up);
    const Sprites& ends = isHighest ? _air.LawnPlatformEnds : _air.PlatformEnds;
    for (int directionX : {-1, 1}) {
        if (!_map.IsGardenVisible(cell + Vector2Int(directionX, 0))) continue;
        mosaic.Add({.Sprite = Choose(ends, cell, directionX + 1),
                    .Position = {static_cast<float>(directionX) / 2, 0.5f},
                    .Order = WallOrder + 1,
                    .Part = Part::Background,
                    .IsMirrored = directionX > 0});
    }
}

void GroundTiler::AddBackground(Vector2Int cell, Mosaic& mosaic) const {
    // For a world without sprites for open cells, `GetSetByType` returns those of earth. Such a world has no
    // wall to draw.
    if (&_air == &_earth || _map.IsGardenVisible(cell)) return;
    if (_map.HasSky()) {
        AddBackWall(cell, mosaic);
        AddBackWallEnds(cell, mosaic);
        if (_map.IsGardenVisible(cell + Vector2Int(0, 1))) {
            mosaic.Add({.Sprite = Choose(_air.Platforms, cell, 0),
                        .Position = UpperLeft,
                        .Order = WallOrder + 1,
                        .Part = Part::Background});
        }
    }
    AddShadows(cell, mosaic);
}

void GroundTiler::AddShadows(Vector2Int cell, Mosaic& mosaic) const {
    const Vector2Int up(0, 1);
    auto add = [&](const std::shared_ptr<Sprite>& shadow, Vector2 position, bool isMirrored) {
        mosaic.Add({.Sprite = shadow,
                    .Position = position,
                    .Order = ShadowOrder,
                    .Part = Part::Background,
                    .IsMirrored = isMirrored});
    };
    const bool isShadedAbove = !_map.IsOpen(cell + up);
    if (isShadedAbove) add(_air.Shadows.Top, UpperLeft, false);
    for (int directionX : {-1, 1}) {
        const Vector2Int cellBeside = cell + Vector2Int(directionX, 0);
        const float edgeX = static_cast<float>(directionX) / 2;
        const bool isOpenDiagonally = _map.IsOpen(cellBeside + up);
        if (!_map.IsOpen(cellBeside)) {
            const bool isStep = isOpenDiagonally && !isShadedAbove;
            add(isStep ? _air.Shadows.Step : _air.Shadows.Side, {edgeX, 0.5f}, directionX > 0);
        } else if (!isShadedAbove && !isOpenDiagonally) {
            add(_air.Shadows.Corner, {edgeX, 0.5f}, directionX > 0);
        }
    }
}

}  // namespace Quarro
