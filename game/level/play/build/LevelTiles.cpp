/*
 * Keeps the grid of tiles, the border around it and the states from which the ground is drawn.
 * Each cell has a tile of its own, which an object can cover with one that it supplies. State
 * changes of whichever tile is in effect go through `SetState` to the model's grid and, inside the
 * level, to the drawn ground. `Construct` comes first, then `Build`, then `BuildGround` once the
 * objects have claimed and emptied their cells. Call `Clear` before building another level.
 */
#include "game/level/play/build/LevelTiles.h"

#include "game/app/tools/CellUtils.h"
#include "game/level/tiles/Tile.h"

#include <algorithm>

namespace Quarro {

using Utils::CellUtils::CellToIndex;
using Utils::CellUtils::IndexToCell;

void LevelTiles::Construct(Pool<Tile> pool, Ref<Rigidbody> body, Ref<SceneObject> frameRoot) {
    _pool = std::move(pool);
    _body = std::move(body);
    _frameRoot = std::move(frameRoot);
}

void LevelTiles::Build(std::shared_ptr<const LevelData> level) {
    _level = std::move(level);
    const Vector2Int size = Size();
    const std::vector<TileData>& records = _level->Static.Tiles;
    // A level without this second list has no hidden tiles to restore, so the visible records
    // serve as both.
    const std::vector<TileData>& tilesWithoutHoles =
        _level->Static.TilesWithoutHoles.empty() ? records : _level->Static.TilesWithoutHoles;
    // Includes the border: a level of 10 by 8 cells gets 12 by 10, or 120, entries.
    _mosaics.assign(static_cast<std::size_t>((size.X + 2) * (size.Y + 2)), nullptr);
    _tiles.assign(records.size(), nullptr);
    // Loops from the top row down, since each tile needs to know the one above it. Cells that were emptied
    // for an object first get the tile that was there before, so that `RefillGround` can restore it.
    for (int i = static_cast<int>(_tiles.size()) - 1; i >= 0; --i) {
        const auto index = static_cast<std::size_t>(i);
        _tiles[index] = Add(_body->Object(), IndexToCell(size, i), tilesWithoutHoles[index]);
        if (records[index].Type == TileTypeEnum::Empty) _tiles[index]->MakeEmpty();
    }
    // The border comes after the inside, since cells at y = -1 look up the tile above them at y =
    // 0. `x ^ y` gives varied but repeatable visuals, such as 3 ^ 8 = 11.
    for (int y = size.Y; y >= -1; --y) {
        for (int x = -1; x <= size.X; ++x) {
            if (IsInside({x, y})) continue;
            _frame.push_back(Add(*_frameRoot, {x, y},
                                 {TileTypeEnum::DefaultIndestructible, static_cast<std::uint8_t>(x ^ y)}));
        }
    }
}

void LevelTiles::Clear() {
    _ground.StopUpdates();
    _overrides.Clear();
    // Must go before the tiles are removed, so that their last state changes don't reach the grid.
    _stateSubscriptions.Clear();
    for (const Held<CTile>& tile : std::exchange(_tiles, {})) tile->RemoveFromScene.Next();
    for (const Held<CTile>& tile : std::exchange(_frame, {})) tile->RemoveFromScene.Next();
    _mosaics.clear();
    _model.GridState.Clear();
}

bool LevelTiles::IsInside(Vector2Int cell) const {
    return IsBuilt() && Utils::CellUtils::IsInside(cell, Size());
}

// `cell` must be inside the level, since this doesn't check it.
std::size_t LevelTiles::IndexOf(Vector2Int cell) const {
    return static_cast<std::size_t>(CellToIndex(Size(), cell));
}

CTile& LevelTiles::TileAbove(Vector2Int cell) const {
    const Vector2Int above = cell + Vector2Int(0, 1);
    return IsInside(above) ? *_tiles[IndexOf(above)] : CTile::Border();
}

// Rounds to the nearest cell, so (2.6, 3.2) means (3, 3). A supplied tile hides the level's own,
// except from the object that supplies it, which gets the tile beneath.
CTile& LevelTiles::Get(Vector2 gridPosition, const ConfigurableSceneObject* requester) const {
    const Vector2Int cell = RoundToVector2Int(gridPosition);
    if (!IsInside(cell)) return CTile::Border();
    CTile* suppliedTile = _overrides.Find(cell);
    const bool isOverridden = suppliedTile && (!requester || _overrides.OwnerOf(cell) != requester);
    return isOverridden ? *suppliedTile : *_tiles[IndexOf(cell)];
}

void LevelTiles::SetUp(CTile& tile, Vector2Int cell, const TileData& data) {
    tile.Setup.Next({.World = _level->World(),
                     .Body = _body,
                     .Type = data.Type,
                     .Visual = data.Visual,
                     .TopTile = Held<CTile>(&TileAbove(cell)),
                     .Cell = cell});
}

Held<CTile> LevelTiles::Add(SceneObject& parent, Vector2Int cell, const TileData& data) {
    Tile& view = _pool.Spawn(true, &parent);
    Held<CTile> tile = view.Contract();
    SetUp(*tile, cell, data);
    tile->State
        .Subscribe([this, cell](const TileState& state) {
            // While an object covers the cell, this tile's changes stay out of the grid.
            // `ReleaseOverrides` passes on its latest state later.
            if (!_overrides.Find(cell)) SetState(cell, state);
        })
        .AddTo(_stateSubscriptions);
    const Vector2Int border(1, 1);
    // Shifts by one cell, so that the corner at (-1, -1) lands on (0, 0) of the larger grid.
    _mosaics[static_cast<std::size_t>(CellToIndex(Size() + border * 2, cell + border))] = view.TileRenderer;
    return tile;
}

void LevelTiles::Change(Vector2Int cell, const TileData& data) {
    // Sets up the same tile again, so the cell below keeps a valid `TopTile`.
    if (IsInside(cell)) SetUp(*_tiles[IndexOf(cell)], cell, data);
}

void LevelTiles::RefillGround() {
    // Pauses the redrawing of single cells, since the caller redraws all of the ground afterwards.
    _ground.StopUpdates();
    for (const Held<CTile>& tile : _tiles) {
        const TileState& state = tile->State.Value();
        // A dug tile keeps its former type, so it can be set up again from its own state. Tiles
        // that are empty by type stay as they are.
        const bool wasMadeEmpty = state.Stage == TileStageEnum::Digged && state.Type != TileTypeEnum::Empty;
        if (wasMadeEmpty) SetUp(*tile, tile->Cell(), {state.Type, state.Visual});
    }
}

void LevelTiles::SetState(Vector2Int cell, const TileState& state) {
    _model.GridState.Set(cell, state);
    if (IsInside(cell)) _ground.UpdateCell(state);
}

void LevelTiles::BuildGround(const PlacesToKeepClear& placesToKeepClear) {
    _ground.StopUpdates();
    auto setBorderType = [](CTile& tile, TileTypeEnum type) {
        tile.State.Set({TileStageEnum::Normal, type, tile.Cell(), tile.State.Value().Visual});
    };
    // Undoes the type changes of the previous call, so that each build starts from the same
    // border.
    for (const Held<CTile>& tile : _frame) setBorderType(*tile, TileTypeEnum::DefaultIndestructible);
    _ground.Build(
        _model.GridState, Size(), _level->World(), _mosaics,
        [this](Vector2Int cell) { return _overrides.Find(cell) != nullptr; }, placesToKeepClear);
    // In a level with a sky, border cells can be earth or air. Those get the unmasked type, so that they
    // aren't darkened like the inside of rock.
    for (const Held<CTile>& tile : _frame) {
        if (_model.Ground.MatterAt(tile->Cell()) != Matter::Rock)
            setBorderType(*tile, TileTypeEnum::UnmaskedIndestructible);
    }
    if (!_outerGround) _outerGround = _frameRoot->AddChild("Beyond");
    _ground.BuildOuterGround(*_outerGround);
    _model.GroundBuilt.Next();
}

void LevelTiles::AddOverrides(ConfigurableSceneObject& owner) {
    for (const Held<CTile>& tile : owner.GetTileOverrides()) {
        const Vector2Int cell = tile->Cell();
        if (IsInside(cell))
            _overrides.Add(tile, owner, [this, cell](const TileState& state) { SetState(cell, state); });
    }
}

void LevelTiles::ReleaseOverrides(const Ref<ConfigurableSceneObject>& owner) {
    // Only cells inside the level are ever claimed, so the index is valid.
    for (Vector2Int cell : _overrides.Release(owner)) SetState(cell, _tiles[IndexOf(cell)]->State.Value());
}

// Cells that the level doesn't cover get a default record, and tiles outside the new size are
// dropped. When 10 by 8 grows to 12 by 8 with offset (2, 0), the tile at (0, 0) moves to (2, 0),
// and columns 0 and 1 are defaults.
template <class Record>
std::vector<TileData> LevelTiles::Collect(Vector2Int size, Vector2Int offset, Record toRecord) const {
    std::vector<TileData> records(static_cast<std::size_t>(size.X * size.Y));
    std::ranges::generate(records, TileData::GenerateDefault);
    for (const Held<CTile>& tile : _tiles) {
        const Vector2Int cell = tile->Cell() + offset;
        if (Utils::CellUtils::IsInside(cell, size))
            records[static_cast<std::size_t>(CellToIndex(size, cell))] = toRecord(*tile);
    }
    return records;
}

std::vector<TileData> LevelTiles::Dump(Vector2Int size, Vector2Int offset) const {
    return Collect(size, offset, [](const CTile& tile) { return tile.Dump(); });
}

// Reads the type from the state, which keeps it when a tile is dug, so that `Build` can hand it to
// `RefillGround` later.
std::vector<TileData> LevelTiles::DumpWithoutHoles(Vector2Int size, Vector2Int offset) const {
    return Collect(size, offset, [](const CTile& tile) {
        const TileState& state = tile.State.Value();
        return TileData{state.Type, state.Visual};
    });
}

}  // namespace Quarro
