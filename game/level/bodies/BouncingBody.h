#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/level/bodies/CBouncingBody.h"

namespace Quarro {

// Lets a plain body bounce, with all its colliders.
class BouncingBody : public ComponentOf<BouncingBody> {
public:
    static void Describe(Description<BouncingBody>& fields);

    // How much of the speed it takes.
    float VelocityModifier = 1;
    // None: the one on its own object.
    Ref<Rigidbody> Body;

    void OnCreated() override;

private:
    Property<float> _verticalVelocity;
};

}  // namespace Quarro
