#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Operators.h"
#include "game/app/RContract.h"

namespace Quarro {

struct AxisFlags {
    bool Horizontal = false;
    bool Vertical = false;
    constexpr bool operator==(const AxisFlags&) const = default;
};

// A body's measured movement, and the movement that it should have. In each fixed step, the `PhysicsBody`
// first takes the measurements, then other code sets the targets, and finally the `PhysicsBody` applies them.
class CPhysicsBody : public RContract<CPhysicsBody> {
public:
    Property<bool> IsKinematic;
    // The axes along which `TargetVelocityRelative` is applied directly. Along the others, physics moves the
    // body.
    Property<AxisFlags> ManualVelocityControl;
    // 0 keeps the mass that the body already has.
    Property<float> Mass;
    // `NormalizedVelocityRelative` is the relative velocity divided by this. Neither component may be 0.
    Property<Vector2> RelativeVelocityLimit{{1, 1}};
    // In cells per second, relative to the platform below.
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
