#pragma once

#include "engine/base/Vector3.h"

namespace Engine {

// Moves a value towards a target like a critically damped spring, and returns the new value. A value that
// would cross the target stops at it. Call this every frame with the same `velocity` variable, which starts
// at 0; the target may move. From rest, the value covers 60 % of the way in `smoothSeconds`, and nearly all
// of it in three times that.
float SmoothDamp(float current, float target, float& velocity, float smoothSeconds, float deltaSeconds);
Vector2 SmoothDamp(Vector2 current, Vector2 target, Vector2& velocity, float smoothSeconds,
                   float deltaSeconds);
Vector3 SmoothDamp(const Vector3& current, const Vector3& target, Vector3& velocity, float smoothSeconds,
                   float deltaSeconds);
// For angles in degrees: takes the shorter way round.
float SmoothDampAngle(float current, float target, float& velocity, float smoothSeconds, float deltaSeconds);

// The difference between two angles by the shorter way: above -180, up to 180 degrees.
float DeltaAngle(float from, float to);

}  // namespace Engine
