#pragma once

#include "game/Namespaces.h"

namespace Quarro {

// Turns a held stick or button into steps through a menu: one at once, the next after a while, then faster.
class NavigationAxis {
public:
    static constexpr float Threshold = 0.5f;
    static constexpr float SlowPeriod = 0.45f;
    static constexpr float FastPeriod = 0.12f;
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
