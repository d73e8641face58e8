#pragma once

#include "engine/base/Vector2Int.h"
#include "game/Namespaces.h"

namespace Quarro {

// How many cells to add to a level at its lower left and its upper right corner when it is saved. Negative
// offsets remove cells.
struct DumpSettings {
    DumpSettings() = default;
    // Ignores each offset that, by itself, would make the level smaller or larger than levels can be.
    DumpSettings(Vector2Int currentSize, Vector2Int bottomLeftOffset, Vector2Int topRightOffset);

    Vector2Int BottomLeftOffset;
    Vector2Int TopRightOffset;
};

}  // namespace Quarro
