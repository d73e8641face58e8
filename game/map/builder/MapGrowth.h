#pragma once

#include "engine/base/Vector2Int.h"
#include "game/app/tools/CellUtils.h"
#include "game/map/builder/TileStateData.h"

#include <deque>
#include <optional>
#include <vector>

namespace Quarro {

// Decides which cells of a map open as the player progresses. Land spreads by itself from each open cell to
// the four beside it. Obstacles stop it, and so do unfinished levels, gates and ruins. An unfinished level,
// gate or ruin also keeps the eight cells around it closed, except those that were open before. Finishing it
// opens them.
//
// Cells show their new state one after another. The order is part of the rules: in a different order, land
// could slip past a level before the level holds it back.
class MapGrowth {
public:
    // The state that an object requires for its cell.
    struct Demand {
        TileStateData::ObjectId Object = 0;
        MapTileStateEnum State = MapTileStateEnum::Hidden;
    };

    // The map itself: knows the objects on its cells, and shows the cells' states.
    class Host {
    public:
        virtual ~Host() = default;
        // Returns the demand of the first object in the cell that has one.
        virtual std::optional<Demand> DemandAt(Vector2Int cell) = 0;
        virtual void Show(Vector2Int cell, MapTileStateEnum state) = 0;
        // Called when land reaches the level, gate, ruin or portal in the cell, and when its state changes.
        virtual void OnInteractiveObjectChanged(Vector2Int cell, MapTileStateEnum state) = 0;
    };

    // `host` must outlive this.
    explicit MapGrowth(Host& host) : _host(host) {}

    // Starts over with a map of this size, with all cells hidden.
    void Rebuild(Vector2Int size);
    Vector2Int Size() const { return _size; }
    bool IsInside(Vector2Int cell) const { return Utils::CellUtils::IsInside(cell, _size); }
    MapTileStateEnum StateAt(Vector2Int cell) const { return _tiles[Index(cell)].State(); }

    // Opens the cell, even if land hasn't reached it. Like `SetDemand` and `Remove`, does nothing outside the
    // map.
    void Purchase(Vector2Int cell);
    // Sets what the object on this cell demands. Returns false if the cell's state stays the same.
    bool SetDemand(Vector2Int cell, const Demand& demand);
    // Forgets the object's demand. The cells around it stay as they are.
    void Remove(Vector2Int cell, TileStateData::ObjectId object);

    // The number of cells that have yet to show their new state.
    std::size_t WaitingCellCount() const { return _changedCells.size() + _unlockableCells.size(); }
    // Shows the new state of one cell, and lets land spread from it.
    void ShowNext();
    void ShowAll() {
        while (WaitingCellCount() > 0) ShowNext();
    }

private:
    std::size_t Index(Vector2Int cell) const { return static_cast<std::size_t>(cell.Y * _size.X + cell.X); }
    TileStateData& TileDataAt(Vector2Int cell) { return _tiles[Index(cell)]; }

    void Enqueue(Vector2Int cell);
    // Asks the host for the cell's demand, and sets it. Returns whether the cell's state has changed.
    bool ApplyDemand(Vector2Int cell);
    void ShowAndSpread(Vector2Int cell);
    void Spread(Vector2Int cell);
    void HoldOrFreeNeighbours(Vector2Int cell, MapTileStateEnum state);

    Host& _host;
    Vector2Int _size;
    std::vector<TileStateData> _tiles;
    // Cells that have yet to show their new state. Those in `_unlockableCells` wait until `_changedCells` is
    // empty.
    std::deque<Vector2Int> _changedCells;
    std::deque<Vector2Int> _unlockableCells;
    // For each cell, whether it is in `_changedCells`.
    std::vector<bool> _isInChangedCells;
};

}  // namespace Quarro
