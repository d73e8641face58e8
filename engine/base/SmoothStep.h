#pragma once

namespace Engine {

// Eases `t` from 0 to 1, slowly at both ends.
constexpr float SmoothStep(float t) { return t * t * (3 - 2 * t); }

}  // namespace Engine
