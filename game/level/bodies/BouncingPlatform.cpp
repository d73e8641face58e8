/*
 * Tries to bounce a body as soon as it enters the trigger. A body that is too slow goes into
 * `_slowBodies`, and each fixed step tries it again until it bounces or leaves. A body that has
 * bounced isn't in that list, so nothing tries it again during the same visit.
 */
#include "game/level/bodies/BouncingPlatform.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(BouncingPlatform);

void BouncingPlatform::Describe(Description<BouncingPlatform>& fields) {
    fields.Add("BounceVelocity", &BouncingPlatform::BounceVelocity)
        .Add("MinFallVelocity", &BouncingPlatform::MinFallVelocity);
}

bool BouncingPlatform::TryBounce(CBouncingBody& body) {
    // Falling is negative: with the default of 0.5, a body at -0.5 bounces and one at -0.3
    // doesn't.
    if (body.VerticalVelocity.Value() > -MinFallVelocity) return false;
    body.Bounce.Execute(std::max(BounceVelocity, 0.0f));
    OnBounce.Next(&body);
    return true;
}

void BouncingPlatform::OnTriggerEnter(Collider& own, Collider& other) {
    if (!IsActive() || !IsOwnTrigger(*this, own)) return;
    Held<CBouncingBody> body(CBouncingBody::TryGet(other));
    if (body && _bodiesInside.Enter(*body, other) && !TryBounce(*body)) _slowBodies.push_back(body);
}

void BouncingPlatform::OnTriggerExit(Collider&, Collider& other) {
    if (Held<CBouncingBody> body = _bodiesInside.Leave(other)) std::erase(_slowBodies, body);
}

void BouncingPlatform::OnFixedStep() {
    // Loops by index: a subscriber to `OnBounce` may disable another body's collider, which removes that body
    // from `_slowBodies` at once.
    for (std::size_t i = 0; i < _slowBodies.size();) {
        // A copy, since the list may change while `TryBounce` runs.
        Held<CBouncingBody> body = _slowBodies[i];
        if (TryBounce(*body)) {
            std::erase(_slowBodies, body);
        } else {
            ++i;
        }
    }
}

}  // namespace Quarro
