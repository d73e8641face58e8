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
constexpr int ShadeOrder = static_cast<int>(GraphicsLayerEnum::DecorLayer1);
// Details on the underside of a tile are drawn behind characters that walk below it.
constexpr int UnderOrder = static_cast<int>(GraphicsLayerEnum::DecorLayer2);
// Joints fill the gap where four cells meet. They are drawn in front of plain soil, but behind its details
// and all stone.
constexpr int JointOrder = static_cast<int>(GraphicsLayerEnum::TileBottom) + 3;

}  // namespace

GroundTiler::GroundTiler(const GroundMap& map, const StoneBlocks& blocks, const WorldItem& world,
                         ObjectPositions objects)
    : _map(map),
      _blocks(blocks),
      _objects(std::move(objects)),
      _soil(world.GetSetByType(TileTypeEnum::DefaultDiggable)),
      _stone(world.GetSetByType(TileTypeEnum::DefaultIndestructible)),
      _brittle(world.GetSetByType(TileTypeEnum::DefaultDestructible)),
      _air(world.GetSetByType(TileTypeEnum::Empty)) {}

const std::shared_ptr<Sprite>& GroundTiler::Choose(const Sprites& sprites, Vector2Int cell, int salt) const {
    static const std::shared_ptr<Sprite> none;
    if (sprites.empty()) return none;
    return sprites[static_cast<std::size_t>(_map.VisualOf(cell) / 3 + salt) % sprites.size()];
}

void GroundTiler::TileCell(Vector2Int cell, Mosaic& into) const {
    if (_map.IsOpen(cell)) {
        // Replaces only what is behind the tile: while it is being dug, the rest can still be seen.
        into.Remove(Part::Behind);
        return AddBackground(cell, into);
    }
    const bool hadBuriedObject = std::ranges::any_of(into.Pieces(), [this](const Mosaic::Piece& piece) {
        return std::ranges::find(_soil.Marks.Inside, piece.Sprite) != _soil.Marks.Inside.end();
    });
    into.Clear();
    if (NeedsBackWall(cell)) AddBackWall(cell, into);
    switch (_map.At(cell)) {
        case Matter::Air:
        case Matter::Object:
            break;
        case Matter::Soil:
            LaySoil(cell, hadBuriedObject, into);
            AddFloor(cell, _soil, LayerUtils::GetTilePlatformSortingOrder(TileTypeEnum::DefaultDiggable),
                     into);
            break;
        case Matter::Rock:
            FillCorners(cell, into);
            LayStone(cell, into);
            AddFloor(cell, _stone,
                     LayerUtils::GetTilePlatformSortingOrder(TileTypeEnum::DefaultIndestructible), into);
            break;
        case Matter::Brittle: {
            const int order = LayerUtils::GetTileSortingOrder(TileTypeEnum::DefaultDestructible);
            FillCorners(cell, into);
            into.Add({.Sprite = Choose(_brittle.Tiles, cell, 0), .Position = UpperLeft, .Order = order});
            AddFloor(cell, _brittle,
                     LayerUtils::GetTilePlatformSortingOrder(TileTypeEnum::DefaultDestructible), into);
            break;
        }
    }
    AddJoint(cell, into);
}

void GroundTiler::LaySoil(Vector2Int cell, bool hadBuriedObject, Mosaic& into) const {
    bool isWhole = true;
    for (int y = -1; y <= 1 && isWhole; ++y) {
        for (int x = -1; x <= 1; ++x) isWhole &= !_map.IsOpen(cell + Vector2Int(x, y));
    }
    if (isWhole) {
        into.Add({.Sprite = Choose(_soil.Quarters.Full, cell, 0),
                  .Position = UpperLeft,
                  .Order = LayerUtils::GetTileSortingOrder(TileTypeEnum::DefaultDiggable),
                  .Scale = {2, 2}});
    } else {
        for (int side : {-1, 1}) {
            for (int upOrDown : {-1, 1}) AddQuarter(cell, side, upOrDown, into);
        }
    }
    AddMarks(cell, isWhole, hadBuriedObject, into);
    // Decals lie only where four tiles of soil meet, so that they don't clutter the edges.
    const Vector2Int right(1, 0), up(0, 1);
    if (_map.At(cell + right) == Matter::Soil && _map.At(cell + up) == Matter::Soil &&
        _map.At(cell + right + up) == Matter::Soil) {
        into.Add({.Sprite = Choose(_soil.Decals, cell, cell.X * 5 + cell.Y * 3),
                  .Position = {0.5f, 0.5f},
                  .Order = LayerUtils::GetTileSortingOrder(TileTypeEnum::DefaultDiggable) + 2,
                  .Part = Part::Detail});
    }
}

// Adds stones, roots and buried things, so that long edges aren't bare and digging turns something up. How
// often they appear is a matter of taste.
void GroundTiler::AddMarks(Vector2Int cell, bool isWhole, bool hadBuriedObject, Mosaic& into) const {
    const TileGraphicsSet::MarkSprites& marks = _soil.Marks;
    const std::uint64_t randomBits =
        Hash().Add(cell.X).Add(cell.Y).Add(_map.VisualOf(cell)).Value() >> 20 & 0xffff;
    const float shift = static_cast<float>(randomBits >> 8 & 15) / 15 - 0.5f;
    const int order = LayerUtils::GetTileSortingOrder(TileTypeEnum::DefaultDiggable);
    auto add = [&](const Sprites& sprites, Vector2 position, int level) {
        if (sprites.empty()) return;
        into.Add({.Sprite = sprites[(randomBits >> 4) % sprites.size()],
                  .Position = position,
                  .Order = level,
                  .Part = Part::Detail,
                  .IsMirrored = (randomBits >> 12 & 1) != 0});
    };
    // A buried thing that was shown before stays, even if the cell beside it has been dug.
    if (hadBuriedObject || (isWhole && randomBits % 11 == 0))
        add(marks.Inside, {shift * 0.3f, shift * -0.4f}, order + 3);
    if (isWhole) return;
    // Roots and the like grow only where the edge continues in a straight line through both neighbouring
    // cells.
    auto isEdge = [&](Vector2Int at, Vector2Int direction) {
        return _map.At(at) == Matter::Soil && _map.IsOpen(at + direction);
    };
    const Vector2Int up(0, 1), right(1, 0);
    if (randomBits % 3 == 0 && isEdge(cell, -up) && isEdge(cell - right, -up) && isEdge(cell + right, -up) &&
        !_objects.IsAnyNear(cell))
        add(marks.Under, {shift * 0.5f, -0.45f}, UnderOrder);
    for (int side : {-1, 1}) {
        const Vector2Int direction(side, 0);
        if ((randomBits >> (side + 2)) % 3 == 0 && isEdge(cell, direction) && isEdge(cell + up, direction) &&
            isEdge(cell - up, direction))
            add(marks.Side, {static_cast<float>(side) * 0.48f, shift * 0.6f}, order + 3);
    }
}

void GroundTiler::AddQuarter(Vector2Int cell, int side, int upOrDown, Mosaic& into) const {
    const Vector2Int beside = cell + Vector2Int(side, 0), aboveOrBelow = cell + Vector2Int(0, upOrDown),
                     diagonal = cell + Vector2Int(side, upOrDown);
    const bool isUpper = upOrDown > 0, isOpenBeside = _map.IsOpen(beside),
               isOpenAboveOrBelow = _map.IsOpen(aboveOrBelow);
    // An inner corner: only the diagonal cell is open. Stone on either side is treated like soil, but objects
    // that fill a cell have edges of their own.
    const bool isInner = !isOpenBeside && !isOpenAboveOrBelow && _map.IsOpen(diagonal) &&
                         _map.At(beside) != Matter::Object && _map.At(aboveOrBelow) != Matter::Object;

    const TileGraphicsSet::QuarterSprites& usual = _soil.Quarters;
    const TileGraphicsSet::QuarterSprites& lawn = _soil.LawnQuarters;
    const bool isLawn = isUpper && (isInner ? _map.At(beside) == Matter::Soil && _map.HasLawnBelow(diagonal)
                                            : _map.HasLawnBelow(aboveOrBelow));
    auto either = [isLawn](const Sprites& onLawn, const Sprites& otherwise) -> const Sprites& {
        return isLawn && !onLawn.empty() ? onLawn : otherwise;
    };

    const Sprites* sprites = &usual.Full;
    if (isInner) {
        sprites = isUpper ? &either(lawn.Inner, usual.Inner) : &usual.LowInner;
    } else if (isOpenAboveOrBelow && isOpenBeside) {
        sprites = isUpper ? &either(lawn.Outer, usual.Outer) : &usual.LowOuter;
    } else if (isOpenAboveOrBelow) {
        sprites = isUpper ? &either(lawn.Top, usual.Top) : &usual.Under;
    } else if (isOpenBeside) {
        sprites = isUpper ? &usual.Side : &usual.LowSide;
    }
    const bool isFull = sprites == &usual.Full;
    // Where soil only fills the corners of a stone, the soil's rough side mustn't stick out beside the stone.
    const float inset = _map.At(cell) != Matter::Soil && isOpenBeside ? 0.02f : 0;
    into.Add({.Sprite = Choose(*sprites, cell, side + upOrDown * 2 + 3),
              .Position = {static_cast<float>(side) * (0.5f - inset),
                           isFull && !isUpper ? 0 : static_cast<float>(upOrDown) / 2},
              .Order = LayerUtils::GetTileSortingOrder(TileTypeEnum::DefaultDiggable) + (isInner ? 1 : 0),
              .IsMirrored = side > 0});
}

void GroundTiler::LayStone(Vector2Int cell, Mosaic& into) const {
    const bool isQuiet = !_stone.QuietTiles.empty() && IsEnclosed(cell, _blocks.SizeAt(cell));
    const TileGraphicsSet::BlockSprites& blocks = isQuiet ? _stone.QuietBlocks : _stone.Blocks;
    const Sprites* sprites = nullptr;
    switch (_blocks.At(cell)) {
        case StoneBlocks::Kind::Covered:
            return;
        case StoneBlocks::Kind::Single:
            sprites = isQuiet ? &_stone.QuietTiles : &_stone.Tiles;
            break;
        case StoneBlocks::Kind::Wide:
            sprites = &blocks.Wide;
            break;
        case StoneBlocks::Kind::Tall:
            sprites = &blocks.Tall;
            break;
        case StoneBlocks::Kind::Big:
            sprites = &blocks.Big;
            break;
    }
    into.Add({.Sprite = Choose(*sprites, cell, cell.X + cell.Y * 2 + 8),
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

// Fills the gaps at a stone's cut-off corners: with earth if they touch earth. Otherwise only upper corners
// are filled, with stone, where the floor would hang over the gap.
void GroundTiler::FillCorners(Vector2Int cell, Mosaic& into) const {
    for (int side : {-1, 1}) {
        for (int upOrDown : {-1, 1}) {
            const Matter beside = _map.At(cell + Vector2Int(side, 0)),
                         aboveOrBelow = _map.At(cell + Vector2Int(0, upOrDown));
            const Vector2Int diagonal = cell + Vector2Int(side, upOrDown);
            const bool isOpenDiagonally = _map.IsOpen(diagonal);
            // `AddJoint` covers corners that touch no open cell.
            if (beside != Matter::Air && aboveOrBelow != Matter::Air && !isOpenDiagonally) continue;
            if (beside == Matter::Soil || aboveOrBelow == Matter::Soil) {
                AddQuarter(cell, side, upOrDown, into);
            } else if (upOrDown > 0 && beside != Matter::Air &&
                       (aboveOrBelow == Matter::Air || _map.IsGardenVisible(diagonal))) {
                constexpr float JointOffset = 0.38f;
                into.Add({.Sprite = _stone.Joint,
                          .Position = {static_cast<float>(side) * JointOffset, JointOffset},
                          .Order = JointOrder,
                          .Scale = {0.5f, 0.5f}});
            }
        }
    }
}

void GroundTiler::AddJoint(Vector2Int cell, Mosaic& into) const {
    // Fills the gap between this cell and those to its right and above it. Border cells at the top and on the
    // right have no such neighbours. In a level with a sky, though, the ground continues to the right.
    if ((cell.X >= _map.Size().X && !_map.HasSky()) || cell.Y >= _map.Size().Y) return;
    bool hasSoil = false, hasStone = false;
    for (Vector2Int direction : {Vector2Int(0, 0), Vector2Int(1, 0), Vector2Int(0, 1), Vector2Int(1, 1)}) {
        const Matter matter = _map.At(cell + direction);
        // Objects that fill a cell have edges of their own.
        if (matter == Matter::Air || matter == Matter::Object) return;
        hasSoil |= matter == Matter::Soil;
        hasStone |= matter == Matter::Rock || matter == Matter::Brittle;
    }
    if (!hasStone) return;
    into.Add({.Sprite = hasSoil ? _soil.Joint : _stone.Joint, .Position = {0.5f, 0.5f}, .Order = JointOrder});
}

void GroundTiler::AddFloor(Vector2Int cell, const TileGraphicsSet& set, int order, Mosaic& into) const {
    const Vector2Int up(0, 1);
    if (!_map.IsOpen(cell + up)) return;
    const bool isLawn = _map.HasLawnBelow(cell + up) && !set.LawnPlatforms.empty();
    const Sprites& floors = isLawn ? set.LawnPlatforms : set.Platforms;
    const Sprites& ends = isLawn ? set.LawnPlatformEnds : set.PlatformEnds;
    // A tile shows its `Floor` only while the cell above is open and inside the level. Border cells beside
    // the level have no such cell above them, so their floor is part of the `Body`, which is always shown.
    const bool isBorder = !Utils::CellUtils::IsInside(cell, _map.Size());
    const bool isSoil = _map.At(cell) == Matter::Soil;
    for (int side : {-1, 1}) {
        auto add = [&](const Sprites& sprites, float position) {
            into.Add({.Sprite = Choose(sprites, cell, side + 1),
                      .Position = {static_cast<float>(side) * position, 0.5f},
                      .Order = order,
                      .Part = isBorder ? Part::Body : Part::Floor,
                      .IsMirrored = side > 0});
        };
        const Vector2Int beside = cell + Vector2Int(side, 0);
        const Matter matter = _map.At(beside);
        const bool isStone = matter == Matter::Rock || matter == Matter::Brittle;
        const bool isOpenAboveNeighbour = _map.IsOpen(beside + up);
        // The floor of a stone ends where the earth beside it begins. The floor of the earth continues behind
        // the stone.
        const bool isEnd =
            matter == Matter::Air || (isOpenAboveNeighbour && matter == Matter::Soil && !isSoil);
        add(isEnd && !ends.empty() ? ends : floors, 0.5f);
        if (isOpenAboveNeighbour && isStone && isSoil) add(ends, 1);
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

void GroundTiler::AddBackWall(Vector2Int cell, Mosaic& into) const {
    Mosaic::Piece wall{.Sprite = Choose(_air.Tiles, cell, cell.X),
                       .Position = UpperLeft,
                       .Order = WallOrder,
                       .Part = Part::Behind};
    // The sprite is larger than its cell. It is shrunk in border cells, since nothing beyond them would cover
    // the part that sticks out.
    if (wall.Sprite && !Utils::CellUtils::IsInside(cell, _map.Size())) {
        wall.Position.X += wall.Sprite->Pivot().X;
        wall.Scale = {1 / wall.Sprite->Size().X, 1 / wall.Sprite->Size().Y};
    }
    into.Add(std::move(wall));
}

// Ends the wall of earth where the garden can be seen beside the cell: the wall slopes down, with grass at
// its top.
void GroundTiler::AddBackWallEnds(Vector2Int cell, Mosaic& into) const {
    const Vector2Int up(0, 1);
    const bool isHighest = !_map.IsOpen(cell + up) || _map.IsGardenVisible(cell + up);
    const Sprites& ends = isHighest ? _air.LawnPlatformEnds : _air.PlatformEnds;
    for (int side : {-1, 1}) {
        if (!_map.IsGardenVisible(cell + Vector2Int(side, 0))) continue;
        into.Add({.Sprite = Choose(ends, cell, side + 1),
                  .Position = {static_cast<float>(side) / 2, 0.5f},
                  .Order = WallOrder + 1,
                  .Part = Part::Behind,
                  .IsMirrored = side > 0});
    }
}

void GroundTiler::AddBackground(Vector2Int cell, Mosaic& into) const {
    // For a world without sprites for open cells, `GetSetByType` returns those of soil. Such a world has no
    // wall to draw.
    if (&_air == &_soil || _map.IsGardenVisible(cell)) return;
    if (_map.HasSky()) {
        AddBackWall(cell, into);
        AddBackWallEnds(cell, into);
        if (_map.IsGardenVisible(cell + Vector2Int(0, 1))) {
            into.Add({.Sprite = Choose(_air.Platforms, cell, 0),
                      .Position = UpperLeft,
                      .Order = WallOrder + 1,
                      .Part = Part::Behind});
        }
    }
    AddShades(cell, into);
}

void GroundTiler::AddShades(Vector2Int cell, Mosaic& into) const {
    const Vector2Int up(0, 1);
    auto add = [&](const std::shared_ptr<Sprite>& shade, Vector2 position, bool isMirrored) {
        into.Add({.Sprite = shade,
                  .Position = position,
                  .Order = ShadeOrder,
                  .Part = Part::Behind,
                  .IsMirrored = isMirrored});
    };
    const bool isShadedAbove = !_map.IsOpen(cell + up);
    if (isShadedAbove) add(_air.Shades.Top, UpperLeft, false);
    for (int side : {-1, 1}) {
        const Vector2Int beside = cell + Vector2Int(side, 0);
        const float edge = static_cast<float>(side) / 2;
        const bool isOpenDiagonally = _map.IsOpen(beside + up);
        if (!_map.IsOpen(beside)) {
            const bool isStep = isOpenDiagonally && !isShadedAbove;
            add(isStep ? _air.Shades.Step : _air.Shades.Side, {edge, 0.5f}, side > 0);
        } else if (!isShadedAbove && !isOpenDiagonally) {
            add(_air.Shades.Corner, {edge, 0.5f}, side > 0);
        }
    }
}

}  // namespace Quarro
