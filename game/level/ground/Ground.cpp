#include "game/level/ground/Ground.h"

namespace Quarro {

void Ground::Build(const LevelGrid& grid, Vector2Int size, std::shared_ptr<const WorldItem> world,
                   std::vector<Ref<Mosaic>> mosaics, GroundMap::IsThing isThing, TakenPlaces things) {
    _map.Build(grid, size, std::move(isThing));
    _blocks.Lay(_map);
    _world = std::move(world);
    _cutter.emplace(_map, _blocks, *_world, std::move(things));
    _mosaics = std::move(mosaics);
    for (int y = -1; y <= size.Y; ++y) {
        for (int x = -1; x <= size.X; ++x) Cut({x, y});
    }
}

void Ground::Clear() {
    _cutter.reset();
    _mosaics.clear();
}

void Ground::Follow(const TileState& state) {
    if (!_cutter) return;
    if (state.Stage == TileStageEnum::Digging) CoverAround(state.Cell);
    if (!_map.Change(state)) return;
    for (int y = -1; y <= 1; ++y) {
        for (int x = -1; x <= 1; ++x) Cut(state.Cell + Vector2Int(x, y));
    }
}

Mosaic* Ground::MosaicAt(Vector2Int cell) const {
    const Vector2Int size = _map.Size();
    if (cell.X < -1 || cell.Y < -1 || cell.X > size.X || cell.Y > size.Y) return nullptr;
    return _mosaics[static_cast<std::size_t>((cell.Y + 1) * (size.X + 2) + cell.X + 1)].Get();
}

void Ground::Cut(Vector2Int cell) {
    if (Mosaic* mosaic = MosaicAt(cell)) _cutter->Cut(cell, *mosaic);
}

// The earth around a tile that is being dug has its new edges at once. Until the hole gets there, they lie
// below what was there before: the tile takes that along.
void Ground::CoverAround(Vector2Int cell) {
    Mosaic* mosaic = MosaicAt(cell);
    if (!mosaic) return;
    for (int y = -1; y <= 1; ++y) {
        for (int x = -1; x <= 1; ++x) {
            const Vector2Int way(x, y);
            if (way == Vector2Int() || _map.At(cell + way) != Matter::Soil) continue;
            if (const Mosaic* beside = MosaicAt(cell + way)) mosaic->Join(*beside, static_cast<Vector2>(way));
        }
    }
}

}  // namespace Quarro
