#pragma once

#include "game/Namespaces.h"

#include <cmath>

// Values between a start and an end, for code that moves things without a tween. `value` is the progress,
// which isn't clamped between 0 and 1. Tweens have their own eases.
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
