#pragma once

#include "engine/base/Vector2Int.h"
#include "game/Namespaces.h"

namespace Quarro {

// How far a level grows at its corners when it is saved as a record. Negative offsets shrink it.
struct DumpSettings {
    DumpSettings() = default;
    // Ignores offsets that would make the level smaller or larger than levels can be.
    DumpSettings(Vector2Int currentSize, Vector2Int bottomLeftOffset, Vector2Int topRightOffset);

    Vector2Int BottomLeftOffset;
    Vector2Int TopRightOffset;
};

}  // namespace Quarro
