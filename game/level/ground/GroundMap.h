#pragma once

#include "engine/base/Vector2Int.h"
#include "game/level/grid/LevelGrid.h"

#include <functional>
#include <vector>

namespace Quarro {

// What a cell is made of, as far as it affects the look of its neighbours. `Solid` is anything that fills the
// cell and has a look of its own.
enum class Matter : std::uint8_t { Air, Soil, Rock, Brittle, Solid };

// A level's ground: matter cell by cell, and where the sky begins. Everything that is seen and heard of the
// ground follows from this.
class GroundMap {
public:
    // Called for cells of the type `UnmaskedIndestructible`: returns whether an object with a look of its own
    // fills the cell. If not, it is rock.
    using IsSolidObject = std::function<bool(Vector2Int cell)>;
    void Build(const LevelGrid& grid, Vector2Int size, IsSolidObject isSolidObject = {});

    Vector2Int Size() const { return _size; }
    // The ring around the level goes on forever: like the cells beside it under an open sky, otherwise rock.
    Matter At(Vector2Int cell) const { return _cells[IndexOf(cell)].Kind; }
    bool IsOpen(Vector2Int cell) const { return At(cell) == Matter::Air; }
    // The number by which its tile chooses among pictures.
    int VisualOf(Vector2Int cell) const { return _cells[IndexOf(cell)].Visual; }
    // Returns false if nothing has changed for the neighbours.
    bool Change(const TileState& state);

    // Whether any part of the level is open above.
    bool HasSky() const { return _hasSky; }
    // Whether a cell is above the lawn. Narrow holes in the lawn don't count.
    bool IsSky(Vector2Int cell) const { return cell.Y >= LawnAt(cell.X); }
    // Whether the garden can be seen through an open cell, rather than the earth behind a hole.
    bool IsGarden(Vector2Int cell) const;
    // Whether grass grows on soil below this cell.
    bool IsLawn(Vector2Int above) const;
    // The lowest cell of the sky in a column; far above the level if the column is closed.
    int LawnAt(int x) const;
    // The average over all open columns.
    float MeanLawn() const;

private:
    struct Cell {
        Matter Kind = Matter::Air;
        std::uint8_t Visual = 0;
    };
    Matter MatterOf(const TileState& state) const;
    std::size_t IndexOf(Vector2Int cell) const;
    void FindSky();
    void FillRing();

    Vector2Int _size;
    IsSolidObject _isSolidObject;
    std::vector<Cell> _cells;
    std::vector<int> _lawn;
    bool _hasSky = false;
};

}  // namespace Quarro
