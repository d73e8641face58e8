#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/level/bodies/CBouncingBody.h"

#include <cmath>

namespace Quarro {

// Lets a body without a `PhysicsBody` bounce off trampolines and enemies, whichever of its colliders touches
// them.
class BouncingBody : public ComponentOf<BouncingBody> {
public:
    static void Describe(Description<BouncingBody>& fields);

    // Multiplies the speed of each bounce.
    float VelocityModifier = 1;
    // The speed of each bounce after the first, as a fraction of the one before. Below 1, the body comes to
    // rest.
    float SpeedKeptPerBounce = 1;
    // Defaults to the body on the same object.
    Ref<Rigidbody> Body;

    void OnCreated() override;

private:
    void BounceUp(float velocity);

    Property<float> _verticalVelocity;
    float _speedFraction = 1;
    double _lastBounceTime = -HUGE_VAL;
};

}  // namespace Quarro
