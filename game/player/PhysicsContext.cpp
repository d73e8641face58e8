/*
 * Applies changes of Pelko's motion to his colliders and tracks how far he moves between updates.
 */
#include "game/player/PhysicsContext.h"

namespace Quarro {

PhysicsContext::PhysicsContext(std::vector<Ref<Collider>> colliders, Held<CPhysicsBody> body,
                               Held<CPushReceiver> pushReceiver)
    : _body(std::move(body)), _pushReceiver(std::move(pushReceiver)), _colliders(std::move(colliders)) {
    AreCollisionsEnabled
        .Subscribe([this](bool areEnabled) {
            for (const Ref<Collider>& collider : _colliders) {
                // A collider may have been destroyed before Pelko's context, so each reference is
                // checked first.
                if (collider) collider->SetEnabled(areEnabled);
            }
        })
        .AddTo(_disposables);
}

void PhysicsContext::UpdatePosition(Vector2 position) {
    // Has to come first, while `Position` is still the old one: from (2, 1) to (2.5, 1) gives
    // (0.5, 0).
    PositionDelta.Set(position - Position.Value());
    Position.Set(position);
}

void PhysicsContext::IgnoreCollision(Collider& other, bool isIgnored) {
    for (const Ref<Collider>& collider : _colliders) {
        if (collider) collider->Ignore(other, isIgnored);
    }
}

}  // namespace Quarro
