#pragma once

#include "engine/animation/Curve.h"
#include "game/Namespaces.h"

namespace Quarro::Utils::MathUtils {

// The area below a curve up to its last key, summed up in slices of length `step`.
float IntegrateAnimationCurve(const Curve& curve, float step);

}  // namespace Quarro::Utils::MathUtils
