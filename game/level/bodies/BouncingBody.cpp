/*
 * Offers a `CBouncingBody` contract on the body's solid colliders, through which others read its
 * vertical speed and make it bounce. Bounces in quick succession get weaker.
 */
#include "game/level/bodies/BouncingBody.h"

#include "engine/flow/Clocks.h"
#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/App.h"

#include <vector>

namespace Quarro {

REGISTER_COMPONENT(BouncingBody);

void BouncingBody::Describe(Description<BouncingBody>& fields) {
    fields.Add("VelocityModifier", &BouncingBody::VelocityModifier)
        .Add("SpeedKeptPerBounce", &BouncingBody::SpeedKeptPerBounce)
        .Add("Body", &BouncingBody::Body);
}

void BouncingBody::OnCreated() {
    if (!Body) Body = Object().Need<Rigidbody>();
    App::FixedScheduler()
        .Subscribe([this] { _verticalVelocity.Set(Body->Velocity().Y); })
        .AddTo(UntilDestroyed);

    std::vector<ContractTarget> targets;
    Object().ForEachBelow<Collider>(true, [&](Collider& collider) {
        // Triggers are left out, so the contract isn't found through them.
        if (!collider.IsTrigger()) targets.emplace_back(collider);
    });
    Held<CBouncingBody> contract = CBouncingBody::GetOrCreate(targets);
    contract->AddTo(UntilDestroyed);
    contract->Configure(_verticalVelocity);
    contract->Bounce.Subscribe([this](float velocity) { BounceUp(velocity); }).AddTo(UntilDestroyed);
}

void BouncingBody::BounceUp(float velocity) {
    // Every bounce takes less time than this, so a body that hasn't bounced for that long has come to rest.
    constexpr double SecondsToRest = 2;
    const double now = Clocks::Current().Now();
    // With `SpeedKeptPerBounce` at 0.5, quick bounces get the fractions 1, 0.5 and 0.25. A pause
    // of two seconds or more brings it back to 1.
    _speedFraction = now < _lastBounceTime + SecondsToRest ? _speedFraction * SpeedKeptPerBounce : 1;
    _lastBounceTime = now;
    // Replaces the vertical speed instead of adding to it, so the fall before doesn't weaken the
    // bounce. The horizontal speed is kept.
    Body->SetVelocity({Body->Velocity().X, VelocityModifier * _speedFraction * velocity});
}

}  // namespace Quarro
