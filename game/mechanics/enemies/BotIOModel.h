#pragma once

#include "engine/base/EnumNames.h"
#include "game/app/values/LookDirection.h"

#include <optional>

namespace Quarro {

// Who moves an enemy: his states, or physics, which lets him fall.
NAMED_ENUM(ControlModeEnum, Manual = 0, Physics = 1)

// What one of his rays has met.
struct SurfaceHit {
    Vector2 Point;
    Vector2 Normal;
    float Distance = 0;
    // It is marked as a `WalkableSlope`.
    bool IsWalkableSlope = false;
};

// What stands between the states of a walker or a spider and his body. Each adds what he senses.
class BotIOModel {
public:
    // A scan waits to be acted on.
    bool IsInputUpdated = false;
    // Under his middle and his front.
    std::optional<SurfaceHit> MidGround;
    std::optional<SurfaceHit> ForwardGround;

    ControlModeEnum ControlMode = ControlModeEnum::Manual;
    // His feet.
    Vector2 Position;
    // Away from the ground that he clings to.
    Vector2 UpDir = Vector2::Up();
    // In cells a second, along the way he looks.
    float TargetVelocity = 0;

    LookDirection LookDir() const { return _lookDir; }
    // He slides on the old way for a moment.
    void SetLookDir(LookDirection direction);
    void Turn() { SetLookDir(LookDir() == LookDirection::Left ? LookDirection::Right : LookDirection::Left); }
    // Below zero while he still slides backwards.
    float SmoothedVelocity() const { return _smoothedVelocity; }
    void SmoothVelocity(float inertiaTime, float deltaTime);

    // Along the ground, where he looks.
    Vector2 Forward() const;
    // How he is turned, in degrees: 0 on the floor.
    float Angle() const;

    void StepForward(float deltaTime) { Position += Forward() * (_smoothedVelocity * deltaTime); }
    // He stands there now.
    void JumpTo(const SurfaceHit& ground);

private:
    LookDirection _lookDir = LookDirection::Right;
    float _smoothedVelocity = 0;
    float _acceleration = 0;
};

}  // namespace Quarro
