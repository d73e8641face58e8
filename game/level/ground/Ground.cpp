#include "game/level/ground/Ground.h"

#include "game/app/tools/CellUtils.h"
#include "game/level/grid/LevelMaskBuilder.h"

namespace Quarro {

void Ground::Build(const LevelGrid& grid, Vector2Int size, std::shared_ptr<const WorldItem> world,
                   std::vector<Ref<Mosaic>> mosaics, GroundMap::IsSolidObject isSolidObject,
                   PlacesToKeepClear placesToKeepClear) {
    _map.Build(grid, size, std::move(isSolidObject));
    _blocks.Lay(_map);
    _world = std::move(world);
    _tiler.emplace(_map, _blocks, *_world, std::move(placesToKeepClear));
    _mosaics = std::move(mosaics);
    for (int y = -1; y <= size.Y; ++y) {
        for (int x = -1; x <= size.X; ++x) {
            // On a rebuild, a border cell may have become air. `BuildCell` would keep its old tile, as it
            // does while a tile is being dug, so clear the cell first.
            Mosaic* borderMosaic = Utils::CellUtils::IsInside({x, y}, size) ? nullptr : MosaicAt({x, y});
            if (borderMosaic) borderMosaic->Clear();
            BuildCell({x, y});
        }
    }
}

void Ground::BuildOuterGround(SceneObject& root) const {
    // How many cells a phone with a very wide screen shows side by side.
    constexpr int ScreenWidth = 16;
    constexpr int FrameWidth = static_cast<int>(LevelMaskBuilder::LevelFrameWidth);
    while (root.ChildCount() > 0) root.Child(0).DestroyNow();
    if (!_map.HasSky()) return;
    const Vector2Int size = _map.Size();
    auto& cellMosaic = root.AddChild("Cell").Add<Mosaic>();
    for (int distance = 1; distance <= FrameWidth; ++distance) {
        const bool isVisibleOnPhones = size.X + 2 * distance <= ScreenWidth;
        for (int x : {-1 - distance, size.X + distance}) {
            // One object per column, since columns out of view cost next to nothing.
            SceneObject& object = root.AddChild("Ground");
            object.SetLocalPosition({static_cast<float>(x), 0});
            auto& column = object.Add<Mosaic>();
            for (int y = -1; y <= size.Y; ++y) {
                // `Scenery` already fills this area with the ground's colour. Earth without an open cell
                // above or below it looks almost the same, so draw it only where phones show it: beside
                // levels that are narrower than the screen.
                const bool isPlain = _map.MatterAt({x, y}) == Matter::Earth && !_map.IsOpen({x, y + 1}) &&
                                     !_map.IsOpen({x, y - 1});
                if (isPlain && !isVisibleOnPhones) continue;
                cellMosaic.Clear();
                _tiler->BuildCell({x, y}, cellMosaic);
                for (Mosaic::Piece piece : cellMosaic.Pieces()) {
                    piece.Position.Y += static_cast<float>(y);
                    column.Add(std::move(piece));
                }
            }
        }
    }
    cellMosaic.Object().DestroyNow();
}

void Ground::StopUpdates() {
    _tiler.reset();
    _mosaics.clear();
}

void Ground::UpdateCell(const TileState& state) {
    if (!_tiler) return;
    if (state.Stage == TileStageEnum::Digging) KeepOldEdges(state.Cell);
    if (!_map.UpdateCell(state)) return;
    for (int y = -1; y <= 1; ++y) {
        for (int x = -1; x <= 1; ++x) {
            const Vector2Int nearbyCell = state.Cell + Vector2Int(x, y);
            BuildCell(nearbyCell);
            // Redraws large stones as a whole.
            if (_map.MatterAt(nearbyCell) == Matter::Rock && _blocks.UpperLeftAt(nearbyCell) != nearbyCell)
                BuildCell(_blocks.UpperLeftAt(nearbyCell));
        }
    }
}

Mosaic* Ground::MosaicAt(Vector2Int cell) const {
    const Vector2Int size = _map.Size();
    if (cell.X < -1 || cell.Y < -1 || cell.X > size.X || cell.Y > size.Y) return nullptr;
    return _mosaics[static_cast<std::size_t>((cell.Y + 1) * (size.X + 2) + cell.X + 1)].Get();
}

void Ground::BuildCell(Vector2Int cell) {
    if (Mosaic* mosaic = MosaicAt(cell)) _tiler->BuildCell(cell, *mosaic);
}

// Copies the old edges of the surrounding earth onto a tile that is being dug. That earth gets its new edges
// at once, and the copies hide them until the hole reaches them.
void Ground::KeepOldEdges(Vector2Int cell) {
    Mosaic* mosaic = MosaicAt(cell);
    if (!mosaic) return;
    for (int y = -1; y <= 1; ++y) {
        for (int x = -1; x <= 1; ++x) {
            const Vector2Int offset(x, y);
            if (offset == Vector2Int() || _map.MatterAt(cell + offset) != Matter::Earth) continue;
            // A diagonal neighbour only changes if the two cells between it and the hole are closed.
            if (x != 0 && y != 0 &&
                (_map.IsOpen(cell + Vector2Int(x, 0)) || _map.IsOpen(cell + Vector2Int(0, y))))
                continue;
            if (const Mosaic* neighbour = MosaicAt(cell + offset))
                mosaic->CopyTouchingPieces(*neighbour, static_cast<Vector2>(offset));
        }
    }
}

}  // namespace Quarro
