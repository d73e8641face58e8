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

// How a body moves, and how it should. Code that steers it decides in the fixed pass of a step; its
// `PhysicsBody` takes the measurements before that, and writes to physics after it.
class CPhysicsBody : public RContract<CPhysicsBody> {
public:
    Property<bool> IsKinematic;
    // The axes along which `TargetVelocityRelative` counts. Along the others, only physics moves the body.
    Property<AxisFlags> ManualVelocityControl;
    // 0 leaves the body's own mass.
    Property<float> Mass;
    // The velocity that `NormalizedVelocityRelative` counts as 1. Never 0.
    Property<Vector2> RelativeVelocityLimit{{1, 1}};
    // Relative to the platform below.
    Property<Vector2> TargetVelocityRelative;

    Property<Vector2> MeasuredVelocityAbsolute;
    // The velocity of the platform below.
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
