/*
 * Brings objects to points on a path, either by setting their position or by giving a body the
 * velocity that gets it there in the given time.
 */
#include "game/mechanics/paths/Movers.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/SceneObjectUtils.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(TransformMover);
REGISTER_COMPONENT(PhysicsMover);

void Mover::Describe(Description<Mover>& fields) { fields.Add("Offset", &Mover::Offset); }

void TransformMover::TeleportTo(const Vector3& position) { Object().SetPosition(position); }

void PhysicsMover::Describe(Description<PhysicsMover>& fields) {
    fields.Include<Mover>()
        .Add("Body", &PhysicsMover::Body)
        .Add("ConnectedBodies", &PhysicsMover::ConnectedBodies);
}

void PhysicsMover::OnCreated() {
    if (!Body) Body = Object().Need<Rigidbody>();
    _transformGroup = {&Body->Object()};
    for (const Ref<Rigidbody>& body : ConnectedBodies) _transformGroup.push_back(&body->Object());
}

void PhysicsMover::MoveTo(const Vector3& position, float seconds) {
    if (seconds <= 0) return TeleportTo(position);
    // Measured from where the body really is, so a lag in one step is made up in the next. At 0.1
    // cells from the target with 0.02 seconds to go, the speed is 5; at 0.5 cells it would be 25
    // and is cut to 10.
    const Vector2 velocity = (position.XY() - Offset - Body->Position()) / seconds;
    Body->SetVelocity({std::clamp(velocity.X, -MaxVelocity, MaxVelocity),
                       std::clamp(velocity.Y, -MaxVelocity, MaxVelocity)});
}

void PhysicsMover::TeleportTo(const Vector3& position) {
    const Vector2 offset = position.XY() - Offset - Body->Position();
    Utils::SceneObjectUtils::TranslateMultiple(_transformGroup, Vector3(offset));
    // Without this, a velocity left over from an earlier move would carry the bodies on past the
    // target.
    auto stop = [](Rigidbody& body) {
        body.SetVelocity({});
        body.SetAngularVelocity(0);
    };
    stop(*Body);
    for (const Ref<Rigidbody>& body : ConnectedBodies) stop(*body);
}

}  // namespace Quarro
