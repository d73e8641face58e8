#pragma once

#include "game/app/tools/CellUtils.h"
#include "game/level/ground/GroundMap.h"

namespace Quarro {

// How rock is divided into blocks of one, two and four cells.
class RockBlocks {
public:
    // Only the upper left cell of a block has the block's kind. The block's other cells are `Covered`.
    enum class Kind : std::uint8_t { Covered, Single, Wide, Tall, Big };

    void Lay(const GroundMap& map);
    // Returns `Single` for cells that aren't rock, and for all cells beyond the border around the level.
    Kind KindAt(Vector2Int cell) const {
        const Vector2Int border(1, 1);
        return Utils::CellUtils::IsInside(cell + border, _size + border * 2) ? _kinds[IndexOf(cell)]
                                                                             : Kind::Single;
    }
    // Returns the size of a block in cells, given its upper left cell. Returns (0, 0) for `Covered` cells.
    Vector2Int SizeAt(Vector2Int cell) const;
    // Returns the upper left cell of the block that covers a cell. The cell must be rock, and in the level or
    // its border.
    Vector2Int UpperLeftAt(Vector2Int cell) const { return _upperLeftCells[IndexOf(cell)]; }

private:
    std::size_t IndexOf(Vector2Int cell) const {
        return static_cast<std::size_t>((cell.Y + 1) * (_size.X + 2) + cell.X + 1);
    }

    Vector2Int _size;
    std::vector<Kind> _kinds;
    std::vector<Vector2Int> _upperLeftCells;
};

}  // namespace Quarro
