/*
 * Moves the rockets and makes them explode. `Configure` must come first: it leaves the trigger off
 * and hooks up the handlers for hits and death. `Launch` switches the trigger on and sets an
 * acceleration, which `OnFixedStep` applies until its time runs out. A hit kills the rocket, and
 * the death handler then stops its flight.
 */
#include "game/level/play/boosts/RocketBoostObjects.h"

#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"
#include "game/mechanics/turrets/CCustomBulletsCollision.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(HorizontalRocketBoostObject);
REGISTER_COMPONENT(VerticalRocketBoostObject);

void RocketBoostObject::Describe(Description<RocketBoostObject>& fields) {
    fields.Include<BoostObject>().Require("Trigger", &RocketBoostObject::_trigger);
}

void RocketBoostObject::Configure(const RocketBoostItem& item, BoostContextModel& context) {
    ConfigureBase(*item.ExplosiveSettings, item.SpawnLayer, context);
    _trigger->SetEnabled(false);
    _trigger->HandleTriggerEntered
        .Subscribe([this](const Ref<Collider>& other) {
            if (other) HandleHit(*other);
        })
        .AddTo(UntilDestroyed);
    Health()
        .IsDead
        .Subscribe([this](bool isDead) {
            if (!isDead) return;
            _accelerationSecondsLeft = 0;
            Body().SetSimulated(false);
            SetTrailActive(false);
        })
        .AddTo(UntilDestroyed);
}

void RocketBoostObject::Launch(const RocketBoostItem& item, Vector2 direction) {
    // The rocket may have died while it waited for its launch delay.
    if (Health().IsDead.Value()) return;
    PlaySound(AudioEventEnum::RangedAttack);
    _trigger->SetEnabled(true);
    SetTrailActive(true);
    RestoreLayerLater();
    // At least one step, so that a time of 0 doesn't divide by zero below. A velocity of 12 over
    // 0.5 seconds gives an acceleration of 24.
    _accelerationSecondsLeft = std::max(item.AccelerationTime, Loop::FixedStepSeconds);
    _acceleration = direction * (item.Velocity / _accelerationSecondsLeft);
    Body().SetVelocity({});
}

void RocketBoostObject::OnFixedStep() {
    if (_accelerationSecondsLeft <= 0) return;
    // Shortens the last step: with 0.03 seconds left and steps of 0.02, the second adds only 0.01,
    // so the speed gained is exactly `Velocity`.
    float seconds = std::min(Clocks::Current().Delta(), _accelerationSecondsLeft);
    _accelerationSecondsLeft -= seconds;
    Body().SetVelocity(Body().Velocity() + _acceleration * seconds);
}

void RocketBoostObject::HandleHit(Collider& other) {
    if (!IsActive()) return;
    auto* filter = CCustomBulletsCollision::TryGet(other);
    // A collider without a filter counts as a hit.
    if (!filter || filter->CheckBulletCollision(ShooterTypeEnum::Player)) Health().KillImmediate.Execute();
}

void VerticalRocketBoostObject::Describe(Description<VerticalRocketBoostObject>& fields) {
    fields.Include<RocketBoostObject>()
        .Require("HeavyObject", &VerticalRocketBoostObject::_heavyObject)
        .Require("DropCollider", &VerticalRocketBoostObject::_dropCollider);
}

void VerticalRocketBoostObject::ThrowAndLaunch(float directionX, const VerticalRocketBoostItem& item) {
    Body().SetKinematic(false);
    Throw(directionX, item.ThrowForce);
    Timer(item.LaunchDelay)
        .Subscribe([this, &item] {
            // Undoes the setup for the throw before the rocket takes off, so that `Launch` alone
            // controls the flight.
            _heavyObject->SetHeavy(false);
            Body().SetKinematic(true);
            _dropCollider->SetEnabled(false);
            Launch(item, {0, 1});
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
