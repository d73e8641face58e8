#pragma once

#include "game/app/tools/CellUtils.h"
#include "game/level/ground/GroundMap.h"

namespace Quarro {

// How rock is laid: in blocks of one, two and four tiles.
class StoneBlocks {
public:
    // `Covered`: by the block of another cell. A block belongs to its upper left cell.
    enum class Kind : std::uint8_t { Covered, Single, Wide, Tall, Big };

    void Lay(const GroundMap& map);
    // Beyond the ring around the level all are single.
    Kind At(Vector2Int cell) const {
        const Vector2Int ring(1, 1);
        return Utils::CellUtils::IsInside(cell + ring, _size + ring * 2) ? _kinds[IndexOf(cell)]
                                                                         : Kind::Single;
    }
    // In cells. Covered cells have no size of their own.
    Vector2Int SizeAt(Vector2Int cell) const;
    // The cell whose block lies over this cell of rock.
    Vector2Int OwnerOf(Vector2Int cell) const { return _owners[IndexOf(cell)]; }

private:
    std::size_t IndexOf(Vector2Int cell) const {
        return static_cast<std::size_t>((cell.Y + 1) * (_size.X + 2) + cell.X + 1);
    }

    Vector2Int _size;
    std::vector<Kind> _kinds;
    std::vector<Vector2Int> _owners;
};

}  // namespace Quarro
