#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Operators.h"
#include "game/app/RContract.h"

namespace Quarro {

// One flag for each direction in which a body moves.
struct AxisFlags {
    bool Horizontal = false;
    bool Vertical = false;
    constexpr bool operator==(const AxisFlags&) const = default;
};

// How a body moves, and how it should. Whoever steers it decides in the fixed pass of a step; its
// `PhysicsBody` has measured before that, and writes after it.
class CPhysicsBody : public RContract<CPhysicsBody> {
public:
    Property<bool> IsKinematic;
    // Where `TargetVelocityRelative` counts. Physics alone moves it along the other axis.
    Property<AxisFlags> ManualVelocityControl;
    // 0 leaves the body its own.
    Property<float> Mass;
    // What `NormalizedVelocityRelative` counts as 1. Never 0.
    Property<Vector2> RelativeVelocityLimit{{1, 1}};
    // As seen from the platform below it.
    Property<Vector2> TargetVelocityRelative;

    Property<Vector2> MeasuredVelocityAbsolute;
    // Of the platform below it.
    Property<Vector2> InheritedVelocity;
    const ReadOnlyProperty<Vector2> MeasuredVelocityRelative =
        CombineLatest(MeasuredVelocityAbsolute, InheritedVelocity) |
        Select([](Vector2 absolute, Vector2 inherited) { return absolute - inherited; }) |
        ToProperty(Vector2());
    const ReadOnlyProperty<Vector2> NormalizedVelocityRelative =
        CombineLatest(MeasuredVelocityRelative, RelativeVelocityLimit) |
        Select([](Vector2 velocity, Vector2 limit) {
            return Vector2(velocity.X / limit.X, velocity.Y / limit.Y);
        }) |
        ToProperty(Vector2());
};

}  // namespace Quarro
