#pragma once

#include "game/Namespaces.h"

namespace Quarro {

// Turns a held stick or button into steps through a menu: one at once and, after a pause, more at regular
// intervals.
class NavigationAxis {
public:
    // How far the stick must be pushed to step, from 0 to 1.
    static constexpr float Threshold = 0.5f;
    // The farther the stick is pushed, the shorter the time between steps. This typical period, in seconds,
    // evens that out: the weight is its share in the mix, from 0 to 1.
    static constexpr float TypicalPeriod = 0.45f;
    static constexpr float TypicalPeriodWeight = 0.12f;
    // The shortest time from the first step to the second, in seconds.
    static constexpr float MinFirstPeriod = 0.6f;

    // Returns whether to take a step now. `value` is how far the axis is pushed, from -1 to 1; `now` is in
    // real seconds.
    bool TryStep(float value, double now);
    void Release() {
        _sign = 0;
        _isIgnored = false;
    }
    // Takes no steps until the stick or button has been released.
    void IgnoreUntilReleased() { _isIgnored = true; }

private:
    float _sign = 0;
    double _lastStepTime = 0;
    bool _isFirstPeriod = false;
    bool _isIgnored = false;
};

}  // namespace Quarro
