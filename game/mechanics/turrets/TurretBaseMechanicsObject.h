#pragma once

#include "game/mechanics/enemies/EnemyMechanicsObject.h"

namespace Quarro {

// Base of enemies who spit. They don't aim: their bullets go where they look.
class TurretBaseMechanicsObject : public ComponentOf<TurretBaseMechanicsObject, EnemyMechanicsObject> {
public:
    static void Describe(Description<TurretBaseMechanicsObject>& fields);

    // Where bullets leave, to its right.
    Ref<SceneObject> LaunchPoint;
    // Seconds from when he is seen taking a breath, which his view hears of as "Shoot", until the bullet
    // leaves.
    float BulletSpawnDelay = 0;
    // How long before that it is heard.
    float ShootSoundDelayCompensation = 0;
    std::shared_ptr<PoolGroupSettings> BulletPoolGroup;

    bool IsReadyToShoot() const { return IsAlive().Value() && !_isBiting; }
    // If he is not ready when the bullet should leave, none does.
    void Shoot() { UntilDisabled.Run(TakeShot(), "a shot"); }

    void OnDisabled() override { _disabled.Next(); }

protected:
    void ConfigureInternal() override;
    void Attack() override;

private:
    Task<> TakeShot();
    void SpawnBullet();

    float _bulletVelocity = 0;
    bool _isBiting = false;
    Subscription _bite;
    Subject<> _disabled;
};

}  // namespace Quarro
