#pragma once

#include "engine/base/Vector2Int.h"
#include "game/Namespaces.h"

#include <algorithm>
#include <vector>

namespace Quarro {

// Places where no decoration may grow: those of a level's objects, and those where Pelko's rope comes in.
struct PlacesToKeepClear {
    std::vector<Vector2> Positions;

    // Whether one of the places is within about one cell of the middle of `cell`.
    bool IsAnyNear(Vector2Int cell) const {
        constexpr float MaxDistance = 1.1f;
        return std::ranges::any_of(Positions, [&](Vector2 position) {
            return Distance(position, static_cast<Vector2>(cell)) < MaxDistance;
        });
    }
};

}  // namespace Quarro
