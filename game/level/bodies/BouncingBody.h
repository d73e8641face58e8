#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/level/bodies/CBouncingBody.h"

#include <cmath>

namespace Quarro {

// Lets a plain body bounce, on any of its colliders.
class BouncingBody : public ComponentOf<BouncingBody> {
public:
    static void Describe(Description<BouncingBody>& fields);

    // Multiplies the speed of each bounce.
    float VelocityModifier = 1;
    // Each further bounce keeps this fraction of the last, until the body has rested. Below 1, it settles.
    float KeptEachTime = 1;
    // Defaults to the one on its own object.
    Ref<Rigidbody> Body;

    void OnCreated() override;

private:
    void Throw(float velocity);

    Property<float> _verticalVelocity;
    float _share = 1;
    double _lastThrow = -HUGE_VAL;
};

}  // namespace Quarro
