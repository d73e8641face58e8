#pragma once

#include "game/mechanics/enemies/EnemyMechanicsObject.h"

namespace Quarro {

// Base of enemies who spit. They don't aim: each bullet flies the way its shooter faces.
class TurretBaseMechanicsObject : public ComponentOf<TurretBaseMechanicsObject, EnemyMechanicsObject> {
public:
    static void Describe(Description<TurretBaseMechanicsObject>& fields);

    // Bullets start at this object, and fly along its local x axis.
    Ref<SceneObject> LaunchPoint;
    // Seconds from the animator's trigger "Shoot", when he visibly takes a breath, until the bullet leaves.
    float BulletSpawnDelay = 0;
    // Seconds from the start of the sound until the bullet leaves.
    float ShootSoundDelayCompensation = 0;
    std::shared_ptr<PoolGroupSettings> BulletPoolGroup;

    bool IsReadyToShoot() const { return IsAlive().Value() && !_isBiting; }
    // Starts a shot. The bullet leaves after `BulletSpawnDelay`, but only if he is ready then.
    void Shoot() { UntilDisabled.Run(PrepareAndShoot(), "shooting"); }

    void OnDisabled() override { _onDisabled.Next(); }

protected:
    void ConfigureInternal() override;
    void Attack() override;

private:
    Task<> PrepareAndShoot();
    void SpawnBullet();

    float _bulletVelocity = 0;
    bool _isBiting = false;
    Subscription _biteTimer;
    Subject<> _onDisabled;
};

}  // namespace Quarro
