#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/level/bodies/CBouncingBody.h"
#include "game/level/bodies/CDynamicPlatformTarget.h"
#include "game/level/bodies/CPhysicsBody.h"
#include "game/level/bodies/CPushReceiver.h"

namespace Quarro {

// Base of the bodies that the game steers. In each fixed step, it first publishes the measured velocity.
// Other code then sets a target, which the body applies. Pushes and bounces are applied last, so that
// steering doesn't overwrite them.
class PhysicsBody : public ComponentOf<PhysicsBody> {
public:
    static void Describe(Description<PhysicsBody>& fields);

    // Defaults to the body on the same object.
    Ref<Rigidbody> MainRigidBody;

    void OnCreated() override;

protected:
    // Gives the body the velocity of a push or a bounce.
    virtual void ApplyVelocity(Vector2 newVelocity) = 0;
    // Steers the body towards its target velocity, in each fixed step.
    virtual void WriteVelocity() = 0;

    CPhysicsBody& Body() const { return *_body; }
    CDynamicPlatformTarget& PlatformTarget() const { return *_platformTarget; }

private:
    Held<CPhysicsBody> _body;
    Held<CPushReceiver> _pushReceiver;
    Held<CBouncingBody> _bouncingBody;
    Held<CDynamicPlatformTarget> _platformTarget;
};

}  // namespace Quarro
