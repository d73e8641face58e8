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
    if (!_cutter || !_map.Change(state)) return;
    for (int y = -1; y <= 1; ++y) {
        for (int x = -1; x <= 1; ++x) Cut(state.Cell + Vector2Int(x, y));
    }
}

void Ground::Cut(Vector2Int cell) {
    const Vector2Int size = _map.Size();
    if (cell.X < -1 || cell.Y < -1 || cell.X > size.X || cell.Y > size.Y) return;
    if (Mosaic* mosaic = _mosaics[static_cast<std::size_t>((cell.Y + 1) * (size.X + 2) + cell.X + 1)].Get())
        _cutter->Cut(cell, *mosaic);
}

}  // namespace Quarro
