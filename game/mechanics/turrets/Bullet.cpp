/*
 * Takes a pooled bullet through one flight: `Shoot` starts it, the first solid object that doesn't
 * let it through ends it, and `Hit` plays the burst before the bullet returns to its pool.
 * `_isFlying` tells flight from burst, so that one bullet hurts at most one object per shot.
 */
#include "game/mechanics/turrets/Bullet.h"

#include "engine/flow/Operators.h"
#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/health/CHealth.h"

#include <cmath>
#include <numbers>

namespace Quarro {

REGISTER_COMPONENT(Bullet);

static const AnimatorKey HitKey("Hit");

void Bullet::Describe(Description<Bullet>& fields) {
    fields.Require("Body", &Bullet::Body)
        .Require("Collider", &Bullet::Collider)
        .Require("Animator", &Bullet::Animator)
        .Add("Audio", &Bullet::Audio)
        .Add("AnimationTime", &Bullet::AnimationTime)
        .Add("AudioDuration", &Bullet::AudioDuration);
}

void Bullet::Shoot(Vector2 velocity, ShooterTypeEnum shooter, const Stream<Unit>& vanishSignal) {
    // Long enough for a bullet to cross even the largest level.
    constexpr float MaxFlightSeconds = 60;
    _shooter = shooter;
    _isFlying = true;
    Collider->SetEnabled(true);
    // A velocity of (0, 5) gives atan2(5, 0), which is 90 degrees, so the bullet faces up.
    Body->Object().SetRotation(std::atan2(velocity.Y, velocity.X) * 180 / std::numbers::pi_v<float>);
    Body->SetVelocity(velocity);
    // Drops what is left from the bullet's previous use, whose timer or vanish signal could
    // otherwise end this flight early.
    _flightDisposables.Clear();
    Merge<Unit>({vanishSignal, Timer(MaxFlightSeconds)})
        .Subscribe([this] { ReturnToPool(); })
        .AddTo(_flightDisposables);
}

void Bullet::OnTriggerEnter(Engine::Collider&, Engine::Collider& other) {
    if (!_isFlying || !IsActive() || other.IsTrigger()) return;
    Held<CCustomBulletsCollision> filter(CCustomBulletsCollision::TryGet(other));
    if (filter && !filter->CheckBulletCollision(_shooter)) return;
    if (Held<CHealth> health(CHealth::TryGet(other)); health) {
        // `_isFlying` is still true here, so the bullet flies on and can hit something behind the
        // immortal object.
        if (health->IsImmortal.Value()) return;
        health->ApplyDamage.Execute({DamageTypeEnum::Bullet, 1, 0, {}, {}});
    }
    _isFlying = false;
    _flightDisposables.Run(Hit(), "bursting");
}

Task<> Bullet::Hit() {
    Collider->SetEnabled(false);
    Body->SetVelocity({});
    if (Audio) Audio->Model().Event.Next(AudioEventEnum::Destroyed);
    Animator->SetTrigger(HitKey);
    co_await Delay(std::max(AnimationTime, AudioDuration));
    ReturnToPool();
}

}  // namespace Quarro
