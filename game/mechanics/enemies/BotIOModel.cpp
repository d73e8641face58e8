/*
 * Keeps speed relative to the look direction and derives direction and rotation from `UpDir`.
 */
#include "game/mechanics/enemies/BotIOModel.h"

#include "engine/animation/SmoothDamp.h"

#include <numbers>

namespace Quarro {

void BotIOModel::SetLookDir(LookDirection direction) {
    if (direction == _lookDir) return;
    _lookDir = direction;
    // He looked right at speed 2; now he looks left at -2, so his motion in the world doesn't
    // jump.
    _smoothedVelocity = -_smoothedVelocity;
    _acceleration = -_acceleration;
}

void BotIOModel::UpdateSmoothedVelocity(float inertiaTime, float deltaTime) {
    _smoothedVelocity = SmoothDamp(_smoothedVelocity, TargetVelocity, _acceleration, inertiaTime, deltaTime);
}

// On a ceiling, `UpDir` is (0, -1), so looking right means moving to the world's left.
Vector2 BotIOModel::Forward() const { return Vector2(UpDir.Y, -UpDir.X) * ToVector2(_lookDir).X; }

float BotIOModel::Angle() const { return std::atan2(-UpDir.X, UpDir.Y) * 180 / std::numbers::pi_v<float>; }

void BotIOModel::SnapTo(const SurfaceHit& surface) {
    Position = surface.Point;
    UpDir = surface.Normal;
}

}  // namespace Quarro
