#pragma once

#include "engine/base/Vector2Int.h"
#include "game/Namespaces.h"

#include <algorithm>
#include <vector>

namespace Quarro {

// The positions of a level's objects, so that decorations don't grow through them.
struct ObjectPositions {
    std::vector<Vector2> Positions;

    // Whether an object is within about one cell of the middle of `cell`.
    bool IsAnyNear(Vector2Int cell) const {
        constexpr float MaxDistance = 1.1f;
        return std::ranges::any_of(Positions, [&](Vector2 position) {
            return Distance(position, static_cast<Vector2>(cell)) < MaxDistance;
        });
    }
};

}  // namespace Quarro
