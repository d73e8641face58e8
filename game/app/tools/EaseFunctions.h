#pragma once

#include "game/Namespaces.h"

#include <cmath>

// Eased values, for code that moves things without a tween. They go from `start` to `end` as `value` goes
// from 0 to 1; `value` isn't clamped. Unused in the game: tweens have their own eases.
namespace Corvane::SDK::Utils::EaseFunctions {

constexpr float HalfPi = 1.5707964f;
constexpr float Overshoot = 1.70158f;

inline float EaseInQuad(float start, float end, float value) { return (end - start) * value * value + start; }
inline float EaseOutQuad(float start, float end, float value) {
    return start - (end - start) * value * (value - 2);
}
inline float EaseInSine(float start, float end, float value) {
    float range = end - start;
    return range - range * std::cos(value * HalfPi) + start;
}
inline float EaseOutSine(float start, float end, float value) {
    return (end - start) * std::sin(value * HalfPi) + start;
}
inline float EaseOutBack(float start, float end, float value) {
    float left = value - 1;
    return (end - start) * (left * left * ((Overshoot + 1) * left + Overshoot) + 1) + start;
}

}  // namespace Corvane::SDK::Utils::EaseFunctions
