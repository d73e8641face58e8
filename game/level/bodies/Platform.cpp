/*
 * Publishes the velocity of the measured body through one source, which riders receive when they
 * enter the trigger. Force flows the other way: the riders' back pressure comes in through the
 * same source and acts on a second body.
 */
#include "game/level/bodies/Platform.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/App.h"

#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(Platform);

void Platform::Describe(Description<Platform>& fields) {
    fields.Require("MeasureRigidBody", &Platform::MeasureRigidBody)
        .Add("BackPressureRigidBody", &Platform::BackPressureRigidBody)
        .Add("PlatformType", &Platform::Type);
}

void Platform::OnCreated() {
    _source = CDynamicPlatformSource::GetOrCreate(*this);
    _source->AddTo(UntilDestroyed);
    App::PreFixedScheduler().Subscribe([this] { PublishVelocity(); }).AddTo(UntilDestroyed);
    // This is checked just once, so a body assigned after creation gets no pressure.
    if (!BackPressureRigidBody) return;
    (_source->BackPressure | ObserveOn(App::PostFixedScheduler()))
        .Subscribe([this](float pressure) {
            if (Type == TypeEnum::Default) {
                BackPressureRigidBody->AddForce({pressure, 0});
            } else {
                // A pressure of 3 becomes a torque of -3. With counterclockwise as positive, a
                // push to the right on top of a wheel turns it clockwise.
                BackPressureRigidBody->AddTorque(-pressure);
            }
        })
        .AddTo(UntilDestroyed);
}

void Platform::PublishVelocity() {
    constexpr float MaxVelocityToDig = 0.05f;
    Vector2 velocity = MeasureRigidBody->Velocity();
    if (Type == TypeEnum::RotatingCircle) velocity.X *= 2;
    _source->Velocity.Set(velocity);
    // Adds up both axes instead of taking the length: (0.02, 0.02) gives 0.04 and allows digging,
    // (0.03, 0.03) gives 0.06 and doesn't. On a rotating circle, X is already doubled here, so
    // 0.03 sideways counts as 0.06.
    _source->CanDigFrom.Set(std::abs(velocity.X) + std::abs(velocity.Y) < MaxVelocityToDig);
}

void Platform::OnTriggerEnter(Collider& own, Collider& other) {
    if (!IsOwnTrigger(*this, own)) return;
    auto* rider = CDynamicPlatformTarget::TryGet(other);
    // `Enter` is true only for a rider's first collider, so a rider with two colliders gets a
    // single `Apply`.
    if (rider && _riders.Enter(*rider, other)) rider->Apply.Execute(_source.Get());
}

void Platform::OnTriggerExit(Collider&, Collider& other) {
    if (Held<CDynamicPlatformTarget> rider = _riders.Leave(other)) rider->Unapply.Execute(_source.Get());
}

void Platform::OnDestroyed() {
    // `Clear` also empties the list, so a later exit event finds no rider and can't send a second
    // `Unapply`.
    for (const auto& rider : _riders.Clear()) rider->Unapply.Execute(_source.Get());
}

}  // namespace Quarro
