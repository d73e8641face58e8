#include "engine/animation/Ease.h"

#include <cmath>
#include <numbers>

namespace Engine {

namespace {

constexpr float Pi = std::numbers::pi_v<float>;

// Only the In form of each curve is written out; Out and InOut are mirrored from it. The shapes must be in
// the order of `Ease`: `EasedProgress` computes their index.
enum class Shape { Sine, Quad, Cubic, Quart, Circ, Expo, Elastic, Back };

float In(Shape shape, float t, float overshoot) {
    switch (shape) {
        case Shape::Sine:
            return 1 - std::cos(t * Pi / 2);
        case Shape::Quad:
            return t * t;
        case Shape::Cubic:
            return t * t * t;
        case Shape::Quart:
            return t * t * t * t;
        case Shape::Circ:
            return 1 - std::sqrt(1 - t * t);
        case Shape::Expo:
            return std::exp2(10 * (t - 1));
        case Shape::Elastic:
            return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * 2 * Pi / 0.3f);
        case Shape::Back:
            return t * t * ((overshoot + 1) * t - overshoot);
    }
    return t;
}

}  // namespace

float EasedProgress(Ease ease, float t, float overshoot) {
    if (t <= 0) return 0;
    if (t >= 1) return 1;
    if (ease == Ease::Linear) return t;
    int index = static_cast<int>(ease) - 1;
    auto shape = static_cast<Shape>(index / 3);
    switch (index % 3) {
        case 0:
            return In(shape, t, overshoot);
        case 1:
            return 1 - In(shape, 1 - t, overshoot);
        default:
            // Each half covers only half of the change, so it needs a stronger overshoot to look the same.
            overshoot *= 1.525f;
            return t < 0.5f ? In(shape, t * 2, overshoot) / 2 : 1 - In(shape, 2 - t * 2, overshoot) / 2;
    }
}

}  // namespace Engine
