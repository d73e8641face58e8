/*
 * Lays the rock of a level and of the ring around it in blocks of one, two or four cells. Each
 * rock cell that is still free when the scan reaches it becomes the upper left cell of a new
 * block. The block's shape depends on the free cells beside and below it, and on a hash that
 * repeats for the same map.
 */
#include "game/level/ground/StoneBlocks.h"

#include "engine/base/Hash.h"

namespace Quarro {

void StoneBlocks::Lay(const GroundMap& map) {
    _size = map.Size();
    _kinds.assign(static_cast<std::size_t>((_size.X + 2) * (_size.Y + 2)), Kind::Single);
    std::vector<bool> isTaken(_kinds.size());
    auto isFree = [&](int x, int y) {
        // The limits come first, so that `isTaken` is never read outside the ring.
        return x <= _size.X && y >= -1 && map.At({x, y}) == Matter::Rock && !isTaken[IndexOf({x, y})];
    };
    auto take = [&](int x, int y) {
        isTaken[IndexOf({x, y})] = true;
        _kinds[IndexOf({x, y})] = Kind::Covered;
    };
    for (int y = _size.Y; y >= -1; --y) {
        for (int x = -1; x <= _size.X; ++x) {
            if (!isFree(x, y)) continue;
            const bool isWide = isFree(x + 1, y), isTall = isFree(x, y - 1);
            const bool isBig = isWide && isTall && isFree(x + 1, y - 1);
            // The same each time the level is built.
            const auto chance = Hash().Add(x).Add(y).Add(map.VisualOf({x, y})).Value() >> 20 & 15;
            Kind kind = Kind::Single;
            // If a shape doesn't fit, the next one gets its chance: a 3 gives a wide block where a
            // big one has no room.
            if (isBig && chance < 6) {
                kind = Kind::Big;
                take(x + 1, y - 1);
            } else if (isWide && chance < 12) {
                kind = Kind::Wide;
            } else if (isTall && chance < 14) {
                kind = Kind::Tall;
            }
            if (kind == Kind::Big || kind == Kind::Wide) take(x + 1, y);
            if (kind == Kind::Big || kind == Kind::Tall) take(x, y - 1);
            isTaken[IndexOf({x, y})] = true;
            _kinds[IndexOf({x, y})] = kind;
        }
    }
}

}  // namespace Quarro
