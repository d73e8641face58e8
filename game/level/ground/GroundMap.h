#pragma once

#include "engine/base/Vector2Int.h"
#include "game/level/grid/LevelGrid.h"

#include <functional>
#include <vector>

namespace Quarro {

// What a cell is made of, as far as its neighbours' looks go. `Solid` is whatever fills it and looks its own
// way.
enum class Matter : std::uint8_t { Air, Soil, Rock, Brittle, Solid };

// The level as its ground sees it: matter cell by cell, and where the sky begins. What is seen and heard of
// the ground follows from it.
class GroundMap {
public:
    // Asked for cells that can't be taken away: some are filled by a thing that looks its own way, all others
    // are rock.
    using IsThing = std::function<bool(Vector2Int cell)>;
    void Build(const LevelGrid& grid, Vector2Int size, IsThing isThing = {});

    Vector2Int Size() const { return _size; }
    // The ring around the level goes on for ever. Under an open sky it is like the cells beside it, else
    // rock.
    Matter At(Vector2Int cell) const { return _cells[IndexOf(cell)].What; }
    bool IsOpen(Vector2Int cell) const { return At(cell) == Matter::Air; }
    // Its tile's own number.
    int VisualOf(Vector2Int cell) const { return _cells[IndexOf(cell)].Visual; }
    // False if nothing has changed for the neighbours.
    bool Change(const TileState& state);

    // Whether any part of the level is open above.
    bool HasSky() const { return _hasSky; }
    // Above the lawn. Narrow holes in it don't count.
    bool IsSky(Vector2Int cell) const { return cell.Y >= LawnAt(cell.X); }
    // Whether the garden is behind an open cell, and not the earth behind a hole.
    bool IsGarden(Vector2Int cell) const;
    // Whether grass grows on soil below this cell.
    bool IsLawn(Vector2Int above) const;
    // The lowest cell of the sky in a column; far above the level if that is closed.
    int LawnAt(int x) const;
    // Of all open columns.
    float MeanLawn() const;

private:
    struct Cell {
        Matter What = Matter::Air;
        std::uint8_t Visual = 0;
    };
    Matter MatterOf(const TileState& state) const;
    std::size_t IndexOf(Vector2Int cell) const;
    void FindSky();
    void FillRing();

    Vector2Int _size;
    IsThing _isThing;
    std::vector<Cell> _cells;
    std::vector<int> _lawn;
    bool _hasSky = false;
};

}  // namespace Quarro
