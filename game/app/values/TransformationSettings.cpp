#include "game/app/values/TransformationSettings.h"

#include <cmath>
#include <numbers>

namespace Quarro {

Vector2 TransformationSettings::Rotate(Vector2 point) const {
    // Right angles are exact, so that points on a cell's edge stay on it.
    switch ((Rotation % 360 + 360) % 360) {
        case 0:
            return point;
        case 90:
            return {-point.Y, point.X};
        case 180:
            return -point;
        case 270:
            return {point.Y, -point.X};
    }
    float radians = static_cast<float>(Rotation) * std::numbers::pi_v<float> / 180;
    float cos = std::cos(radians), sin = std::sin(radians);
    return {point.X * cos - point.Y * sin, point.X * sin + point.Y * cos};
}

}  // namespace Quarro
