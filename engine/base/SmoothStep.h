#pragma once

namespace Engine {

// Eases `share` from 0 to 1, slowly at both ends.
constexpr float SmoothStep(float share) { return share * share * (3 - 2 * share); }

}  // namespace Engine
