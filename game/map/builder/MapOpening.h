#pragma once

#include "engine/base/Vector2Int.h"
#include "game/app/tools/CellUtils.h"
#include "game/map/builder/TileStateData.h"

#include <deque>
#include <optional>
#include <vector>

namespace Quarro {

// How the land of a map grows. Land spreads by itself to the cells beside it, over four edges; obstacles stop
// it, and so does every level, gate or ruin that isn't done, for it holds the eight cells around it back.
//
// Cells show one after another what they have become. Their order is part of the rules: where it were
// another, land could slip past a level before that holds its cells.
class MapOpening {
public:
    struct Demand {
        TileStateData::ObjectId Object = 0;
        MapTileStateEnum State = MapTileStateEnum::Hidden;
    };

    // Knows what stands on the cells, and shows them.
    class Ground {
    public:
        virtual ~Ground() = default;
        // What the first thing there asks for that asks for anything.
        virtual std::optional<Demand> DemandAt(Vector2Int cell) = 0;
        virtual void Show(Vector2Int cell, MapTileStateEnum state) = 0;
        // So far has the level, gate, ruin or portal there come.
        virtual void Reach(Vector2Int cell, MapTileStateEnum state) = 0;
    };

    // The ground must live longer.
    explicit MapOpening(Ground& ground) : _ground(ground) {}

    // All is hidden then.
    void Rebuild(Vector2Int size);
    Vector2Int Size() const { return _size; }
    bool IsInside(Vector2Int cell) const { return Utils::CellUtils::IsInside(cell, _size); }
    MapTileStateEnum StateAt(Vector2Int cell) const { return _tiles[Index(cell)].State(); }

    // These do nothing outside the map.
    void Purchase(Vector2Int cell);
    // False if that changes nothing.
    bool SetDemand(Vector2Int cell, const Demand& demand);
    // Forgets what the object asked for. What is around it stays as it is.
    void Remove(Vector2Int cell, TileStateData::ObjectId object);

    // How many cells have still to show what they have become.
    std::size_t Waiting() const { return _changed.size() + _unlockable.size(); }
    void ShowNext();
    void ShowAll() {
        while (Waiting() > 0) ShowNext();
    }

private:
    std::size_t Index(Vector2Int cell) const { return static_cast<std::size_t>(cell.Y * _size.X + cell.X); }
    TileStateData& At(Vector2Int cell) { return _tiles[Index(cell)]; }

    void Enqueue(Vector2Int cell);
    bool TakeDemand(Vector2Int cell);
    void Process(Vector2Int cell);
    void Spread(Vector2Int cell);
    void HoldOrFreeAround(Vector2Int cell, MapTileStateEnum state);

    Ground& _ground;
    Vector2Int _size;
    std::vector<TileStateData> _tiles;
    // New ground waits until all that has changed has had its turn.
    std::deque<Vector2Int> _changed;
    std::deque<Vector2Int> _unlockable;
    // Whether a cell is among the changed ones.
    std::vector<bool> _isChanged;
};

}  // namespace Quarro
