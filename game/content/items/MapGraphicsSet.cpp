/*
 * Registers the look of world maps as an asset and picks the art for a cell. The cell's state
 * chooses its skin and, separately, its frame, while its position chooses among the side sprites
 * of the skin. The lookups return null where there is nothing to draw, so callers must check.
 */
#include "game/content/items/MapGraphicsSet.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(MapGraphicsSet, "stages/graphics");

void TileSkin::Describe(Description<TileSkin>& fields) {
    fields.Add("Top", &TileSkin::Top)
        .Add("LeftSide", &TileSkin::LeftSide)
        .Add("RightSide", &TileSkin::RightSide)
        .Add("Outline", &TileSkin::Outline);
}

void MapGraphicsSet::TilesData::Describe(Description<TilesData>& fields) {
    fields.Add("OpenedTile", &TilesData::OpenedTile)
        .Add("HiddenTile", &TilesData::HiddenTile)
        .Add("UnlockableTile", &TilesData::UnlockableTile);
}

void MapGraphicsSet::FramesData::Describe(Description<FramesData>& fields) {
    fields.Add("NormalFrame", &FramesData::NormalFrame)
        .Add("HighlightedFrame", &FramesData::HighlightedFrame)
        .Add("BlockedFrame", &FramesData::BlockedFrame);
}

void MapGraphicsSet::Describe(Description<MapGraphicsSet>& fields) {
    fields.Add("Skybox", &MapGraphicsSet::Skybox)
        .Add("TileSkins", &MapGraphicsSet::TileSkins)
        .Add("Frames", &MapGraphicsSet::Frames);
}

namespace {

// The cast is safe, as the coordinates of map cells are never negative.
std::shared_ptr<Sprite> SpriteForCell(const std::vector<std::shared_ptr<Sprite>>& sprites, Vector2Int cell) {
    // The test for an empty list must come first, as a remainder by zero is undefined. With 3
    // sprites, cell (2, 3) gets index 5 % 3 = 2 and its neighbour (3, 3) gets 6 % 3 = 0. Cells (2,
    // 3) and (3, 2) have the same sum and so the same sprite.
    return sprites.empty() ? nullptr : sprites[static_cast<std::size_t>(cell.X + cell.Y) % sprites.size()];
}

}  // namespace

std::shared_ptr<Sprite> TileSkin::GetLeftForCell(Vector2Int cell) const {
    return SpriteForCell(LeftSide, cell);
}
std::shared_ptr<Sprite> TileSkin::GetRightForCell(Vector2Int cell) const {
    return SpriteForCell(RightSide, cell);
}

const TileSkin* MapGraphicsSet::TilesData::GetByTileState(MapTileStateEnum state) const {
    if (state == MapTileStateEnum::Hidden) return &HiddenTile;
    if (state == MapTileStateEnum::Unlockable || state == MapTileStateEnum::LockedByInteractive)
        return &UnlockableTile;
    // This range relies on the order of the enum's values: a state added between `Opened` and
    // `Blocked` gets the opened skin unless it is handled above.
    return state >= MapTileStateEnum::Opened && state <= MapTileStateEnum::Blocked ? &OpenedTile : nullptr;
}

// Frames don't follow the skins: `LockedByInteractive` shares its skin with `Unlockable`, but only
// the former has a frame.
std::shared_ptr<Sprite> MapGraphicsSet::FramesData::GetByTileState(MapTileStateEnum state) const {
    switch (state) {
        case MapTileStateEnum::LockedByInteractive:
            return BlockedFrame;
        case MapTileStateEnum::NoncompleteInteractive:
            return HighlightedFrame;
        case MapTileStateEnum::CompleteInteractive:
            return NormalFrame;
        default:
            return nullptr;
    }
}

}  // namespace Quarro
