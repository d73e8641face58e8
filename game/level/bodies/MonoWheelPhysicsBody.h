#pragma once

#include "engine/physics/CircleCollider.h"
#include "game/level/bodies/PhysicsBody.h"

namespace Quarro {

// A body that rolls on a single wheel, which has a `Rigidbody` of its own. Unless its horizontal speed is
// under manual control, the turning wheel drives it.
class MonoWheelPhysicsBody : public ComponentOf<MonoWheelPhysicsBody, PhysicsBody> {
public:
    static void Describe(Description<MonoWheelPhysicsBody>& fields);

    Ref<Rigidbody> WheelRigidBody;
    Ref<CircleCollider> WheelCollider;

protected:
    void ApplyVelocity(Vector2 newVelocity) override;
    void WriteVelocity() override;
};

}  // namespace Quarro
