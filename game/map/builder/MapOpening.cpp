#include "game/map/builder/MapOpening.h"

namespace Quarro {

constexpr Vector2Int AdjacentOffsets[] = {{0, 1}, {0, -1}, {1, 0}, {-1, 0}};
// Clockwise as the player sees the map. The cells around a finished level open in this order.
constexpr Vector2Int SurroundingOffsets[] = {{0, 1},  {1, 1},   {1, 0},  {1, -1},
                                             {0, -1}, {-1, -1}, {-1, 0}, {-1, 1}};

void MapOpening::Rebuild(Vector2Int size) {
    _size = size;
    auto count = static_cast<std::size_t>(size.X * size.Y);
    _tiles.assign(count, {});
    _isChanged.assign(count, false);
    _changedCells.clear();
    _unlockableCells.clear();
}

void MapOpening::Purchase(Vector2Int cell) {
    if (IsInside(cell) && At(cell).Purchase()) Enqueue(cell);
}

bool MapOpening::SetDemand(Vector2Int cell, const Demand& demand) {
    if (!IsInside(cell) || !At(cell).SetStateBySelfObject(demand.Object, demand.State)) return false;
    Enqueue(cell);
    return true;
}

void MapOpening::Remove(Vector2Int cell, TileStateData::ObjectId object) {
    if (IsInside(cell)) At(cell).Remove(object);
}

void MapOpening::Enqueue(Vector2Int cell) {
    if (_isChanged[Index(cell)]) return;
    if (StateAt(cell) == MapTileStateEnum::Unlockable) {
        // This may add the cell a second time. Showing it twice does no harm.
        _unlockableCells.push_back(cell);
    } else {
        _isChanged[Index(cell)] = true;
        _changedCells.push_back(cell);
    }
}

void MapOpening::ShowNext() {
    std::deque<Vector2Int>& queue = _changedCells.empty() ? _unlockableCells : _changedCells;
    if (queue.empty()) return;
    Vector2Int cell = queue.front();
    if (&queue == &_changedCells) _isChanged[Index(cell)] = false;
    queue.pop_front();
    Process(cell);
}

bool MapOpening::ApplyDemand(Vector2Int cell) {
    std::optional<Demand> demand = _host.DemandAt(cell);
    return demand && At(cell).SetStateBySelfObject(demand->Object, demand->State);
}

void MapOpening::Process(Vector2Int cell) {
    if (StateAt(cell) != MapTileStateEnum::LockedByInteractive) ApplyDemand(cell);
    _host.Show(cell, StateAt(cell));
    MapTileStateEnum state = StateAt(cell);
    if (state == MapTileStateEnum::Opened) Spread(cell);
    if (IsInteractive(state)) {
        _host.OnReached(cell, state);
        HoldOrFreeNeighbours(cell, state);
    }
    if (StateAt(cell) == MapTileStateEnum::Unlockable) Purchase(cell);
}

void MapOpening::Spread(Vector2Int cell) {
    for (Vector2Int offset : AdjacentOffsets) {
        Vector2Int neighbour = cell + offset;
        if (!IsInside(neighbour)) continue;
        bool isReached = At(neighbour).SetUnlockable();
        bool hasNewDemand = ApplyDemand(neighbour);
        if (isReached || hasNewDemand) Enqueue(neighbour);
    }
}

void MapOpening::HoldOrFreeNeighbours(Vector2Int cell, MapTileStateEnum state) {
    MapTileStateEnum demand =
        IsCompleted(state) ? MapTileStateEnum::Opened : MapTileStateEnum::LockedByInteractive;
    TileStateData::ObjectId object = At(cell).SelfObject();
    for (Vector2Int offset : SurroundingOffsets) {
        Vector2Int neighbour = cell + offset;
        if (IsInside(neighbour) && At(neighbour).SetStateByNeighbourObject(object, demand))
            Enqueue(neighbour);
    }
}

}  // namespace Quarro
