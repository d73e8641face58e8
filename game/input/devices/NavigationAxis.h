#pragma once

#include "game/Namespaces.h"

namespace Quarro {

// Turns a held stick or button into steps through a menu: one at once, the next after a while, then faster.
class NavigationAxis {
public:
    static constexpr float Threshold = 0.5f;
    // In seconds.
    static constexpr float SlowPeriod = 0.45f;
    // How much `SlowPeriod` counts in the time between steps, from 0 to 1. How far the stick is pushed
    // decides the rest.
    static constexpr float SlowPeriodWeight = 0.12f;
    // The shortest time from the first step to the second, in seconds.
    static constexpr float FirstPeriod = 0.6f;

    // Whether this is a step. `now` is in real seconds.
    bool Check(float value, double now);
    void Release() {
        _sign = 0;
        _isIgnored = false;
    }
    // A direction that is already held makes no step until it is released.
    void Ignore() { _isIgnored = true; }

private:
    float _sign = 0;
    double _time = 0;
    bool _isInitialDelay = false;
    bool _isIgnored = false;
};

}  // namespace Quarro
