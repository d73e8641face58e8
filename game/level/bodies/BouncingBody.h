#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/level/bodies/CBouncingBody.h"

#include <cmath>

namespace Quarro {

// Lets a plain body bounce, with all its colliders.
class BouncingBody : public ComponentOf<BouncingBody> {
public:
    static void Describe(Description<BouncingBody>& fields);

    // How much of the speed it takes.
    float VelocityModifier = 1;
    // How much of that with each further throw, until it has rested: below 1, it comes to lie.
    float KeptEachTime = 1;
    // None: the one on its own object.
    Ref<Rigidbody> Body;

    void OnCreated() override;

private:
    void Throw(float velocity);

    Property<float> _verticalVelocity;
    float _share = 1;
    double _lastThrow = -HUGE_VAL;
};

}  // namespace Quarro
