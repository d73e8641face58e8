#pragma once

#include "game/Namespaces.h"

#include <cmath>

namespace Quarro::Utils::PhysicsUtils {

// The height of a fall that ends with this vertical velocity; 0 for a velocity that doesn't point down.
inline float FallHeightByVelocity(float velocity, float gravity) {
    return velocity >= 0 ? 0 : std::abs(velocity * velocity / (2 * gravity));
}

}  // namespace Quarro::Utils::PhysicsUtils
