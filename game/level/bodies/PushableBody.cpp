/*
 * Adds each pushed velocity to the one the body already has: a push of (1, 0) on a body moving at
 * (2, 3) gives (3, 3).
 */
#include "game/level/bodies/PushableBody.h"

#include "engine/scene/RegisterComponent.h"
#include "game/level/bodies/CPushReceiver.h"

namespace Quarro {

REGISTER_COMPONENT(PushableBody);

void PushableBody::Describe(Description<PushableBody>& fields) { fields.Add("Body", &PushableBody::Body); }

void PushableBody::OnCreated() {
    if (!Body) Body = Object().Need<Rigidbody>();
    Held<CPushReceiver> receiver = CPushReceiver::GetOrCreate(*this);
    receiver->AddTo(UntilDestroyed);
    receiver->ApplyVelocity
        .Subscribe([this](Vector2 velocity) {
            // Tested at each push, since the body's state can change after creation. A push that
            // fails the test is dropped, not kept for later.
            if (!Body->IsKinematic() && Body->Settings().IsSimulated)
                Body->SetVelocity(Body->Velocity() + velocity);
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
