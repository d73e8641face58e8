#pragma once

#include "engine/animation/Sequence.h"
#include "engine/animation/ShakePattern.h"
#include "engine/scene/SceneObject.h"

#include <span>

namespace Engine {

// Tweens of an object's transform. They end with the object. Values are relative to the object's parent. Only
// `MoveToWorldPosition` takes a position in the world.

Tween MoveTo(SceneObject& object, const Vector3& position, double seconds);
Tween MoveToWorldPosition(SceneObject& object, const Vector3& position, double seconds);
// Takes the shorter way round.
Tween RotateTo(SceneObject& object, float degrees, double seconds);
// Turns by `degrees`, even if that is more than a full turn.
Tween RotateBy(SceneObject& object, float degrees, double seconds);
Tween ScaleTo(SceneObject& object, Vector2 scale, double seconds);
Tween ScaleTo(SceneObject& object, float scale, double seconds);
Tween ScaleXTo(SceneObject& object, float scale, double seconds);
Tween ScaleYTo(SceneObject& object, float scale, double seconds);

// Moves from the current position through all points, at constant speed and without corners.
Tween MoveAlong(SceneObject& object, std::span<const Vector3> points, double seconds);

// Shakes end where they began. `strength` is the widest swing: along each axis, or in degrees.
Tween ShakePosition(SceneObject& object, Vector2 strength, double seconds, const ShakeOptions& options = {});
Tween ShakeRotation(SceneObject& object, float strength, double seconds, const ShakeOptions& options = {});

}  // namespace Engine
