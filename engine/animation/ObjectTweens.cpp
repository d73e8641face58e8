/*
 * Builds tweens that animate an object's position, rotation or scale. Each function hands
 * `Animate` one lambda that supplies the start value and one that writes each new value, then
 * binds the tween to the object. Paths and shakes instead animate a plain number from 0 to 1 and
 * compute the transform from it; their two lambdas share state on the heap, which the first fills
 * before the second reads it.
 */
#include "engine/animation/ObjectTweens.h"

#include "engine/animation/CatmullRomPath.h"
#include "engine/animation/SmoothDamp.h"

#include <memory>

namespace Engine {

// The lambdas in this file can safely capture plain references: before each step, a tween checks that its
// target still exists.

Tween MoveTo(SceneObject& object, const Vector3& position, double seconds) {
    return Animate([&object] { return object.LocalPosition(); },
                   [&object](const Vector3& value) { object.SetLocalPosition(value); }, position, seconds)
        .BoundTo(object);
}

// Each step sets the world position, so the goal stays put even if the object's parent moves
// meanwhile.
Tween MoveToWorldPosition(SceneObject& object, const Vector3& position, double seconds) {
    return Animate([&object] { return object.Position(); },
                   [&object](const Vector3& value) { object.SetPosition(value); }, position, seconds)
        .BoundTo(object);
}

namespace {

// `goal` is a function from the start angle to the end angle, because neither caller knows the end
// angle before the start angle has been read.
template <class Goal>
Tween Rotate(SceneObject& object, Goal goal, double seconds) {
    return Animate([&object] { return object.LocalRotation(); },
                   [&object](float degrees) { object.SetLocalRotation(degrees); }, goal, seconds)
        .BoundTo(object);
}

}  // namespace

// The end angle is the start plus the difference from `DeltaAngle`, so it need not equal `degrees`
// as a number.
Tween RotateTo(SceneObject& object, float degrees, double seconds) {
    return Rotate(
        object, [degrees](float from) { return from + DeltaAngle(from, degrees); }, seconds);
}

// The sum isn't wrapped: turning by 360 from 30 aims for 390, which makes a full turn instead of
// none.
Tween RotateBy(SceneObject& object, float degrees, double seconds) {
    return Rotate(
        object, [degrees](float from) { return from + degrees; }, seconds);
}

Tween ScaleTo(SceneObject& object, Vector2 scale, double seconds) {
    return Animate([&object] { return object.LocalScale(); },
                   [&object](Vector2 value) { object.SetLocalScale(value); }, scale, seconds)
        .BoundTo(object);
}

Tween ScaleTo(SceneObject& object, float scale, double seconds) {
    return ScaleTo(object, Vector2{scale, scale}, seconds);
}

Tween ScaleXTo(SceneObject& object, float scale, double seconds) {
    return Animate([&object] { return object.LocalScale().X; },
                   [&object](float x) {
                       // Y is read again at each step, so a `ScaleYTo` running at the same time
                       // keeps its progress. `ScaleTo` writes both axes and would override it.
                       object.SetLocalScale({x, object.LocalScale().Y});
                   },
                   scale, seconds)
        .BoundTo(object);
}

Tween ScaleYTo(SceneObject& object, float scale, double seconds) {
    return Animate([&object] { return object.LocalScale().Y; },
                   [&object](float y) {
                       object.SetLocalScale({object.LocalScale().X, y});
                   },
                   scale, seconds)
        .BoundTo(object);
}

Tween MoveAlong(SceneObject& object, std::span<const Vector3> points, double seconds) {
    auto path = std::make_shared<CatmullRomPath>();
    // Copies the points, since the caller's span may be gone by the time the tween begins. It
    // gives them away when it runs, so it can build the path only once.
    auto begin = [&object, path, points = std::vector<Vector3>(points.begin(), points.end())]() mutable {
        // The path starts wherever the object is when the tween begins, so `points` needs to hold
        // only the places to go to.
        points.insert(points.begin(), object.LocalPosition());
        *path = CatmullRomPath(std::move(points));
        return 0.0f;
    };
    // `path` is still empty here; both lambdas hold the same pointer, so the step sees what
    // `begin` stores in it. Linear easing passes the time fraction to the path unchanged.
    return Animate(
               std::move(begin), [&object, path](float t) { object.SetLocalPosition(path->PointAt(t)); },
               1.0f, seconds)
        .BoundTo(object)
        .Eased(Ease::Linear);
}

namespace {

// Shakes a position or an angle around its value at the start.
template <class Get, class Set>
Tween Shake(SceneObject& object, Vector2 strength, double seconds, const ShakeOptions& options, Get get,
            Set set) {
    // Shared by both lambdas: `begin` stores the value here, and each step reads it.
    auto start = std::make_shared<decltype(get())>();
    auto begin = [get, start] {
        *start = get();
        return 0.0f;
    };
    // Each step sets the start value plus an offset instead of adding to the current value, so
    // offsets don't pile up. This also overwrites other changes made to the same value during the
    // shake.
    auto step = [set, start, pattern = ShakePattern(strength, seconds, options)](float t) {
        set(*start, pattern.OffsetAt(t));
    };
    // The pattern was built for `seconds`, so `t` has to follow time evenly; another ease would
    // distort its rhythm.
    return Animate(begin, std::move(step), 1.0f, seconds).BoundTo(object).Eased(Ease::Linear);
}

}  // namespace

Tween ShakePosition(SceneObject& object, Vector2 strength, double seconds, const ShakeOptions& options) {
    return Shake(
        object, strength, seconds, options, [&object] { return object.LocalPosition(); },
        [&object](const Vector3& start, Vector2 swing) { object.SetLocalPosition(start + swing); });
}

// An angle has one dimension, so the strength goes into X, and only X of the swing is used.
Tween ShakeRotation(SceneObject& object, float strength, double seconds, const ShakeOptions& options) {
    return Shake(
        object, {strength, 0}, seconds, options, [&object] { return object.LocalRotation(); },
        [&object](float start, Vector2 swing) { object.SetLocalRotation(start + swing.X); });
}

}  // namespace Engine
