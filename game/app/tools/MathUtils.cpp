/*
 * Sums a curve numerically, taking the height of each slice at its start.
 */
#include "game/app/tools/MathUtils.h"

#include <stdexcept>

namespace Quarro::Utils::MathUtils {

float IntegrateAnimationCurve(const Curve& curve, float step) {
    // Written as a negation so that NaN is refused too.
    if (!(step > 0)) throw std::invalid_argument("a curve is summed up in steps above 0");
    float sum = 0;
    for (float time = 0; time < curve.EndTime(); time += step) sum += curve.Evaluate(time) * step;
    return sum;
}

}  // namespace Quarro::Utils::MathUtils
