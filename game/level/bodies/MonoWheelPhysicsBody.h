#pragma once

#include "engine/physics/CircleCollider.h"
#include "game/level/bodies/PhysicsBody.h"

namespace Quarro {

// A body that rolls on a single wheel, which is a body of its own. Unless its horizontal speed is under
// manual control, the wheel turns and takes it along.
class MonoWheelPhysicsBody : public ComponentOf<MonoWheelPhysicsBody, PhysicsBody> {
public:
    static void Describe(Description<MonoWheelPhysicsBody>& fields);

    Ref<Rigidbody> WheelRigidBody;
    Ref<CircleCollider> WheelCollider;

protected:
    void ApplyVelocity(Vector2 impulse) override;
    void WriteVelocity() override;
};

}  // namespace Quarro
