#pragma once

#include "game/Namespaces.h"

namespace Quarro {

// Turns a held stick or button into steps through a menu: the first at once, the second after a pause, then
// more at shorter intervals.
class NavigationAxis {
public:
    static constexpr float Threshold = 0.5f;
    // The time between steps is a weighted average of `SlowPeriod`, in seconds, and a time that gets shorter
    // the farther the stick is pushed.
    static constexpr float SlowPeriod = 0.45f;
    // The weight of `SlowPeriod` in that average, from 0 to 1.
    static constexpr float SlowPeriodWeight = 0.12f;
    // The shortest time from the first step to the second, in seconds.
    static constexpr float FirstPeriod = 0.6f;

    // Returns whether to take a step now. `value` is how far the axis is pushed, from -1 to 1; `now` is in
    // real seconds.
    bool Check(float value, double now);
    void Release() {
        _sign = 0;
        _isIgnored = false;
    }
    // Takes no steps until the stick or button has been released.
    void Ignore() { _isIgnored = true; }

private:
    float _sign = 0;
    double _lastStepTime = 0;
    bool _isInitialDelay = false;
    bool _isIgnored = false;
};

}  // namespace Quarro
