#pragma once

#include "engine/base/Vector2Int.h"
#include "game/level/grid/LevelGrid.h"

#include <functional>
#include <vector>

namespace Quarro {

// What a cell is made of. `Object`: an object with its own art fills the cell. Types of tile that affect the
// look of their neighbours in the same way share a value.
enum class Matter : std::uint8_t { Air, Earth, Rock, Brittle, Object };

// What each cell of a level is made of, and where the sky begins. The look and the sounds of the ground
// depend on it.
class GroundMap {
public:
    // Called for cells of the type `UnmaskedIndestructible`. Returns whether an object with its own art fills
    // the cell. If not, the cell is rock.
    using IsSolidObject = std::function<bool(Vector2Int cell)>;
    void Build(const LevelGrid& grid, Vector2Int size, IsSolidObject isSolidObject = {});

    Vector2Int Size() const { return _size; }
    // What a cell is made of. The border cells around a level are rock, but in a level with a sky they
    // continue its ground. Cells beyond them are treated like the nearest border cell.
    Matter MatterAt(Vector2Int cell) const { return _cells[IndexOf(cell)].Matter; }
    bool IsOpen(Vector2Int cell) const { return MatterAt(cell) == Matter::Air; }
    // The number by which the cell chooses among sprites.
    int VisualOf(Vector2Int cell) const { return _cells[IndexOf(cell)].Visual; }
    // Updates a cell. Returns whether it is now made of something else, which changes its neighbours' look.
    bool UpdateCell(const TileState& state);

    // Whether the level has a sky: at least one column is open at the top.
    bool HasSky() const { return _hasSky; }
    // Whether a cell is above the lawn. The height of the lawn ignores narrow holes.
    bool IsSky(Vector2Int cell) const { return cell.Y >= LawnHeightAt(cell.X); }
    // Whether the garden in the background can be seen through an open cell. Holes below the lawn show a wall
    // of earth instead.
    bool IsGardenVisible(Vector2Int cell) const;
    // Whether grass grows on the ground right below this cell, if there is any.
    bool HasLawnBelow(Vector2Int cell) const;
    // The Y of the lowest sky cell in a column. Far above the level if the column has no sky.
    int LawnHeightAt(int x) const;
    // The average of `LawnHeightAt` over all columns with a sky, or 0 if there are none.
    float MeanLawnHeight() const;

private:
    struct Cell {
        Quarro::Matter Matter = Quarro::Matter::Air;
        std::uint8_t Visual = 0;
    };
    Matter MatterOf(const TileState& state) const;
    std::size_t IndexOf(Vector2Int cell) const;
    void FindSky();
    void FillBorder();

    Vector2Int _size;
    IsSolidObject _isSolidObject;
    std::vector<Cell> _cells;
    std::vector<int> _lawnHeights;
    bool _hasSky = false;
};

}  // namespace Quarro
