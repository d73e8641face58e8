#pragma once

#include "game/Namespaces.h"

#include <cmath>

namespace Quarro::Utils::PhysicsUtils {

// How high the fall was that ends with this downward speed; 0 for what does not fall.
inline float FallHeightByVelocity(float velocity, float gravity) {
    return velocity >= 0 ? 0 : std::abs(velocity * velocity / (2 * gravity));
}

}  // namespace Quarro::Utils::PhysicsUtils
