/*
 * Carries out a single shot: the animation starts, the sound follows, and the bullet leaves last.
 * Derived classes decide when to call `Shoot`, but the bullet is only spawned if the turret is
 * still alive and not biting at the end of the wait. Each bullet also gets `_onDisabled` as its
 * vanish signal, so bullets in flight disappear along with their shooter.
 */
#include "game/mechanics/turrets/TurretBaseMechanicsObject.h"

#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/items/mechanics/OtherMechanicsItems.h"
#include "game/level/effects/SpawnEffect.h"
#include "game/mechanics/turrets/Bullet.h"

#include <algorithm>

namespace Quarro {

static const AnimatorKey ShootKey("Shoot");

void TurretBaseMechanicsObject::Describe(Description<TurretBaseMechanicsObject>& fields) {
    using Self = TurretBaseMechanicsObject;
    fields.Include<EnemyMechanicsObject>()
        .Require("LaunchPoint", &Self::LaunchPoint)
        .Add("BulletSpawnDelay", &Self::BulletSpawnDelay)
        .Add("ShootSoundDelayCompensation", &Self::ShootSoundDelayCompensation)
        .Add("BulletPoolGroup", &Self::BulletPoolGroup);
}

void TurretBaseMechanicsObject::ConfigureInternal() {
    FollowTransformations();
    // The cast to a reference throws if the item isn't a turret's, so a wrongly assigned item
    // shows up here and not at the first shot.
    _bulletVelocity = dynamic_cast<const TurretBaseMechanicsItem&>(Item()).BulletVelocity;
    EnemyMechanicsObject::ConfigureInternal();
}

void TurretBaseMechanicsObject::Attack() {
    constexpr float BiteSeconds = 1;
    EnemyMechanicsObject::Attack();
    _isBiting = true;
    _biteTimer = Timer(BiteSeconds).Subscribe([this] { _isBiting = false; });
}

Task<> TurretBaseMechanicsObject::PrepareAndShoot() {
    // With a `BulletSpawnDelay` of 0.5 and a compensation of 0.2, the sound plays after 0.3
    // seconds and the bullet leaves 0.2 seconds later. A compensation of 0.8 is cut to 0.5, so the
    // sound plays at once and the total stays the same.
    const float soundLead = std::clamp(ShootSoundDelayCompensation, 0.0f, BulletSpawnDelay);
    Animator->SetTrigger(ShootKey);
    co_await Delay(BulletSpawnDelay - soundLead);
    PlaySound(AudioEventEnum::RangedAttack);
    co_await Delay(soundLead);
    if (IsReadyToShoot()) SpawnBullet();
}

void TurretBaseMechanicsObject::SpawnBullet() {
    auto* bullet = SpawnEffect<Bullet>(BulletPoolGroup, GetWorld());
    if (!bullet) return;
    bullet->Object().SetPosition(LaunchPoint->Position());
    const Vector2 direction = LaunchPoint->LocalToWorld().TransformDirection(Vector2::Right());
    bullet->Shoot(direction * _bulletVelocity, ShooterTypeEnum::Enemy, _onDisabled);
}

}  // namespace Quarro
