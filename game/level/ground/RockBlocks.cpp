/*
 * Divides the rock of a level, including a border one cell wide, into blocks of up to two by two
 * cells. `Lay` must run first, as it fills the tables that the lookups read. It goes from the top
 * row down and from left to right, so a block only ever grows to the right and down, into cells
 * that no earlier block has taken.
 */
#include "game/level/ground/RockBlocks.h"

#include "engine/base/Hash.h"

namespace Quarro {

void RockBlocks::Lay(const GroundMap& map) {
    _size = map.Size();
    // The border adds two cells per axis. A level of 4 by 3 cells has 6 * 5 = 30 entries, from
    // (-1, -1) at index 0 to (4, 3) at index 29.
    _kinds.assign(static_cast<std::size_t>((_size.X + 2) * (_size.Y + 2)), Kind::Single);
    _upperLeftCells.assign(_kinds.size(), {});
    std::vector<bool> isTaken(_kinds.size());
    auto isFreeRock = [&](int x, int y) {
        return x <= _size.X && y >= -1 && map.MatterAt({x, y}) == Matter::Rock && !isTaken[IndexOf({x, y})];
    };
    for (int y = _size.Y; y >= -1; --y) {
        for (int x = -1; x <= _size.X; ++x) {
            if (!isFreeRock(x, y)) continue;
            auto addCell = [&](int right, int down) {
                const std::size_t index = IndexOf({x + right, y - down});
                isTaken[index] = true;
                _kinds[index] = Kind::Covered;
                _upperLeftCells[index] = {x, y};
            };
            const bool canBeWide = isFreeRock(x + 1, y), canBeTall = isFreeRock(x, y - 1);
            const bool canBeBig = canBeWide && canBeTall && isFreeRock(x + 1, y - 1);
            // A hash, so that the blocks are the same each time the level is built.
            const auto roll = Hash().Add(x).Add(y).Add(map.VisualOf({x, y})).Value() >> 20 & 15;
            Kind kind = Kind::Single;
            // The roll is 0 to 15. Where all shapes fit, 0 to 5 gives a big block, 6 to 11 a wide
            // one, 12 and 13 a tall one, and the rest a single one. Where only a wide one fits, 0
            // to 11 gives that.
            if (canBeBig && roll < 6) {
                kind = Kind::Big;
                addCell(1, 1);
            } else if (canBeWide && roll < 12) {
                kind = Kind::Wide;
            } else if (canBeTall && roll < 14) {
                kind = Kind::Tall;
            }
            if (kind == Kind::Big || kind == Kind::Wide) addCell(1, 0);
            if (kind == Kind::Big || kind == Kind::Tall) addCell(0, 1);
            addCell(0, 0);
            // Must follow `addCell(0, 0)`, which marks this cell as `Covered` too.
            _kinds[IndexOf({x, y})] = kind;
        }
    }
}

Vector2Int RockBlocks::SizeAt(Vector2Int cell) const {
    switch (KindAt(cell)) {
        case Kind::Covered:
            return {};
        case Kind::Single:
            return {1, 1};
        case Kind::Wide:
            return {2, 1};
        case Kind::Tall:
            return {1, 2};
        case Kind::Big:
            return {2, 2};
    }
    return {};
}

}  // namespace Quarro
