/*
 * Opaque red, green and blue for tests that compare exact pixels.
 */
#pragma once

#include "engine/base/Color.h"

namespace Engine {

inline constexpr Color Red{1, 0, 0, 1}, Green{0, 1, 0, 1}, Blue{0, 0, 1, 1};

}  // namespace Engine
