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
        .For(object);
}

Tween MoveToWorld(SceneObject& object, const Vector3& position, double seconds) {
    return Animate([&object] { return object.Position(); },
                   [&object](const Vector3& value) { object.SetPosition(value); }, position, seconds)
        .For(object);
}

namespace {

template <class Goal>
Tween Rotate(SceneObject& object, Goal goal, double seconds) {
    return Animate([&object] { return object.LocalRotation(); },
                   [&object](float degrees) { object.SetLocalRotation(degrees); }, goal, seconds)
        .For(object);
}

}  // namespace

Tween RotateTo(SceneObject& object, float degrees, double seconds) {
    return Rotate(
        object, [degrees](float from) { return from + DeltaAngle(from, degrees); }, seconds);
}

Tween RotateBy(SceneObject& object, float degrees, double seconds) {
    return Rotate(
        object, [degrees](float from) { return from + degrees; }, seconds);
}

Tween ScaleTo(SceneObject& object, Vector2 scale, double seconds) {
    return Animate([&object] { return object.LocalScale(); },
                   [&object](Vector2 value) { object.SetLocalScale(value); }, scale, seconds)
        .For(object);
}

Tween ScaleTo(SceneObject& object, float scale, double seconds) {
    return ScaleTo(object, Vector2{scale, scale}, seconds);
}

Tween ScaleXTo(SceneObject& object, float scale, double seconds) {
    return Animate([&object] { return object.LocalScale().X; },
                   [&object](float x) {
                       object.SetLocalScale({x, object.LocalScale().Y});
                   },
                   scale, seconds)
        .For(object);
}

Tween ScaleYTo(SceneObject& object, float scale, double seconds) {
    return Animate([&object] { return object.LocalScale().Y; },
                   [&object](float y) {
                       object.SetLocalScale({object.LocalScale().X, y});
                   },
                   scale, seconds)
        .For(object);
}

Tween MoveAlong(SceneObject& object, std::span<const Vector3> points, double seconds) {
    auto path = std::make_shared<CatmullRomPath>();
    auto begin = [&object, path, points = std::vector<Vector3>(points.begin(), points.end())]() mutable {
        points.insert(points.begin(), object.LocalPosition());
        *path = CatmullRomPath(std::move(points));
        return 0.0f;
    };
    return Animate(
               std::move(begin), [&object, path](float t) { object.SetLocalPosition(path->At(t)); }, 1.0f,
               seconds)
        .For(object)
        .Eased(Ease::Linear);
}

namespace {

// Shakes a position or an angle around its value at the start.
template <class Get, class Set>
Tween Shake(SceneObject& object, Vector2 strength, double seconds, const Shaking& shaking, Get get, Set set) {
    auto rest = std::make_shared<decltype(get())>();
    auto begin = [get, rest] {
        *rest = get();
        return 0.0f;
    };
    auto step = [set, rest, pattern = ShakePattern(strength, seconds, shaking)](float t) {
        set(*rest, pattern.At(t));
    };
    return Animate(begin, std::move(step), 1.0f, seconds).For(object).Eased(Ease::Linear);
}

}  // namespace

Tween ShakePosition(SceneObject& object, Vector2 strength, double seconds, const Shaking& shaking) {
    return Shake(
        object, strength, seconds, shaking, [&object] { return object.LocalPosition(); },
        [&object](const Vector3& rest, Vector2 swing) { object.SetLocalPosition(rest + swing); });
}

Tween ShakeRotation(SceneObject& object, float strength, double seconds, const Shaking& shaking) {
    return Shake(
        object, {strength, 0}, seconds, shaking, [&object] { return object.LocalRotation(); },
        [&object](float rest, Vector2 swing) { object.SetLocalRotation(rest + swing.X); });
}

}  // namespace Engine
