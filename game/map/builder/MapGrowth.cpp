/*
 * Spreads land by working through two queues of cells whose new state hasn't been shown yet.
 * Purchases and demands change a cell's state at once and enqueue it. `ShowNext` then takes one
 * cell, has the host show it and, depending on its state, opens it, reaches its neighbours or
 * holds them, which can enqueue more cells. `Rebuild` must come first, because it gives the
 * per-cell vectors their size.
 */
#include "game/map/builder/MapGrowth.h"

namespace Quarro {

constexpr Vector2Int AdjacentOffsets[] = {{0, 1}, {0, -1}, {1, 0}, {-1, 0}};
// Clockwise as the player sees the map. The cells around a finished level open in this order.
constexpr Vector2Int SurroundingOffsets[] = {{0, 1},  {1, 1},   {1, 0},  {1, -1},
                                             {0, -1}, {-1, -1}, {-1, 0}, {-1, 1}};

void MapGrowth::Rebuild(Vector2Int size) {
    _size = size;
    auto count = static_cast<std::size_t>(size.X * size.Y);
    _tiles.assign(count, {});
    _isInChangedCells.assign(count, false);
    _changedCells.clear();
    _unlockableCells.clear();
}

void MapGrowth::Purchase(Vector2Int cell) {
    if (IsInside(cell) && TileDataAt(cell).Purchase()) Enqueue(cell);
}

bool MapGrowth::SetDemand(Vector2Int cell, const Demand& demand) {
    if (!IsInside(cell) || !TileDataAt(cell).SetStateBySelfObject(demand.Object, demand.State)) return false;
    Enqueue(cell);
    return true;
}

void MapGrowth::Remove(Vector2Int cell, TileStateData::ObjectId object) {
    if (IsInside(cell)) TileDataAt(cell).Remove(object);
}

void MapGrowth::Enqueue(Vector2Int cell) {
    // A cell that is already waiting needs no second entry: its state is read when its turn comes,
    // so it shows the latest one.
    if (_isInChangedCells[Index(cell)]) return;
    if (StateAt(cell) == MapTileStateEnum::Unlockable) {
        // This may add the cell a second time. Showing it twice does no harm.
        _unlockableCells.push_back(cell);
    } else {
        _isInChangedCells[Index(cell)] = true;
        _changedCells.push_back(cell);
    }
}

void MapGrowth::ShowNext() {
    // Unlockable cells go last, so that a level reached in the same step can hold its neighbours
    // before land opens them.
    std::deque<Vector2Int>& queue = _changedCells.empty() ? _unlockableCells : _changedCells;
    if (queue.empty()) return;
    Vector2Int cell = queue.front();
    // Cleared before the cell is shown, so that a change made meanwhile can enqueue it again. The
    // flag doesn't cover `_unlockableCells`, and the cell may be in both queues.
    if (&queue == &_changedCells) _isInChangedCells[Index(cell)] = false;
    queue.pop_front();
    ShowAndSpread(cell);
}

// Unlike `SetDemand`, leaves queueing to the caller: `ShowAndSpread` is already showing the cell,
// and `Spread` enqueues it itself.
bool MapGrowth::ApplyDemand(Vector2Int cell) {
    std::optional<Demand> demand = _host.DemandAt(cell);
    return demand && TileDataAt(cell).SetStateBySelfObject(demand->Object, demand->State);
}

void MapGrowth::ShowAndSpread(Vector2Int cell) {
    if (StateAt(cell) != MapTileStateEnum::LockedByInteractive) ApplyDemand(cell);
    _host.Show(cell, StateAt(cell));
    MapTileStateEnum state = StateAt(cell);
    if (state == MapTileStateEnum::Opened) Spread(cell);
    if (IsInteractive(state)) {
        _host.OnInteractiveObjectChanged(cell, state);
        HoldOrFreeNeighbours(cell, state);
    }
    // An unlockable cell is shown as such first. The purchase then enqueues it again, and it
    // spreads when it is shown as opened.
    if (StateAt(cell) == MapTileStateEnum::Unlockable) Purchase(cell);
}

void MapGrowth::Spread(Vector2Int cell) {
    for (Vector2Int offset : AdjacentOffsets) {
        Vector2Int neighbour = cell + offset;
        if (!IsInside(neighbour)) continue;
        // Both results are stored before they are combined: with the calls inside the `||`, a
        // newly reached cell would skip `ApplyDemand`, and its object couldn't set its state.
        bool isReached = TileDataAt(neighbour).SetUnlockable();
        bool hasNewDemand = ApplyDemand(neighbour);
        if (isReached || hasNewDemand) Enqueue(neighbour);
    }
}

// Passes the same object id when it holds the neighbours and when it frees them, so both demands
// count as the same object's. For a level at (0, 0), just (0, 1), (1, 1) and (1, 0) are inside the
// map, and they are enqueued in that order.
void MapGrowth::HoldOrFreeNeighbours(Vector2Int cell, MapTileStateEnum state) {
    MapTileStateEnum demand =
        IsCompleted(state) ? MapTileStateEnum::Opened : MapTileStateEnum::LockedByInteractive;
    TileStateData::ObjectId object = TileDataAt(cell).SelfObjectId();
    for (Vector2Int offset : SurroundingOffsets) {
        Vector2Int neighbour = cell + offset;
        if (IsInside(neighbour) && TileDataAt(neighbour).SetStateByNeighbourObject(object, demand))
            Enqueue(neighbour);
    }
}

}  // namespace Quarro
