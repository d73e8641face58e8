#pragma once

#include "engine/base/Vector2Int.h"
#include "game/Namespaces.h"

#include <algorithm>
#include <vector>

namespace Quarro {

// The positions of a level's objects, so that decorations don't grow through them.
struct TakenPlaces {
    std::vector<Vector2> Places;

    // Whether an object is in this cell or right beside it.
    bool AreAt(Vector2Int cell) const {
        constexpr float Near = 1.1f;
        return std::ranges::any_of(
            Places, [&](Vector2 place) { return Distance(place, static_cast<Vector2>(cell)) < Near; });
    }
};

}  // namespace Quarro
