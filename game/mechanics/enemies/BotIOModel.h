#pragma once

#include "engine/base/EnumNames.h"
#include "game/app/values/LookDirection.h"

#include <optional>

namespace Quarro {

// What moves an enemy: his states, or physics, which lets him fall.
NAMED_ENUM(ControlModeEnum, Kinematic = 0, Physics = 1)

// A surface that one of an enemy's rays has hit.
struct SurfaceHit {
    Vector2 Point;
    Vector2 Normal;
    float Distance = 0;
    // Whether it is marked as a `WalkableSlope`.
    bool IsWalkableSlope = false;
};

// Connects the states of a walker or a spider with his `BotMechanicsObject`. The states read what he senses,
// and write how he should move. Subclasses add what only one kind of enemy senses.
class BotIOModel {
public:
    // Whether there is a new scan that his state hasn't reacted to yet.
    bool IsInputUpdated = false;
    // The ground under his middle and under his front.
    std::optional<SurfaceHit> MidGround;
    std::optional<SurfaceHit> ForwardGround;

    ControlModeEnum ControlMode = ControlModeEnum::Kinematic;
    // Where his feet are.
    Vector2 Position;
    // Points away from the surface he walks on, so on a ceiling it points down.
    Vector2 UpDir = Vector2::Up();
    // The speed he should reach, in cells per second in the direction he looks.
    float TargetVelocity = 0;

    LookDirection LookDir() const { return _lookDir; }
    // Makes him look in `direction`. After a turn, he keeps sliding the old way for a moment.
    void SetLookDir(LookDirection direction);
    void Turn() { SetLookDir(LookDir() == LookDirection::Left ? LookDirection::Right : LookDirection::Left); }
    // His current speed in cells per second, in the direction he looks. Negative while he still slides
    // backwards.
    float SmoothedVelocity() const { return _smoothedVelocity; }
    void UpdateSmoothedVelocity(float inertiaTime, float deltaTime);

    // A unit vector along the ground, in the direction he looks.
    Vector2 Forward() const;
    // His rotation in degrees, counter-clockwise; 0 is upright.
    float Angle() const;

    void StepForward(float deltaTime) { Position += Forward() * (_smoothedVelocity * deltaTime); }
    // Moves him to `surface` at once, with his feet on it.
    void SnapTo(const SurfaceHit& surface);

private:
    LookDirection _lookDir = LookDirection::Right;
    float _smoothedVelocity = 0;
    float _acceleration = 0;
};

}  // namespace Quarro
