#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/Namespaces.h"

namespace Quarro {

// Lets explosions and the like push a body without a `PhysicsBody`. Kinematic bodies, and those that
// aren't simulated, stay put.
class PushableBody : public ComponentOf<PushableBody> {
public:
    static void Describe(Description<PushableBody>& fields);

    // Defaults to the body on the same object.
    Ref<Rigidbody> Body;

    void OnCreated() override;
};

}  // namespace Quarro
