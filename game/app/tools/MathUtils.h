#pragma once

#include "engine/animation/Curve.h"
#include "game/Namespaces.h"

namespace Quarro::Utils::MathUtils {

// The area below a curve from time 0 to its last key, summed up in slices of length `step`. Throws unless
// `step` is above 0.
float IntegrateAnimationCurve(const Curve& curve, float step);

}  // namespace Quarro::Utils::MathUtils
