#include "game/input/devices/NavigationAxis.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

bool NavigationAxis::TryStep(float value, double now) {
    float push = std::abs(value);
    if (push < Threshold) {
        Release();
        return false;
    }
    if (_isIgnored) return false;
    float sign = std::copysign(1.0f, value);
    bool isFirstStep = sign != _sign;
    if (!isFirstStep) {
        // The farther the stick is pushed, the shorter the period: from 0.93 s down to 0.2 s.
        float basePeriod = 1 - std::min(push - Threshold, 1.0f) / 0.6f;
        float period = std::lerp(basePeriod, TypicalPeriod, TypicalPeriodWeight);
        if (_isFirstPeriod) period = std::max(period, MinFirstPeriod);
        if (now < _lastStepTime + period) return false;
    }
    _sign = sign;
    _lastStepTime = now;
    _isFirstPeriod = isFirstStep;
    return true;
}

}  // namespace Quarro
