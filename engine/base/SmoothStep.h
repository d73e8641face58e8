#pragma once

namespace Engine {

// From 0 to 1 like the share itself, but softly at both ends.
constexpr float SmoothStep(float share) { return share * share * (3 - 2 * share); }

}  // namespace Engine
