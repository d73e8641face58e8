#pragma once

#include "engine/animation/Animator.h"
#include "engine/flow/Task.h"
#include "engine/physics/Rigidbody.h"
#include "game/app/pool/IPooled.h"
#include "game/audio/AudioDirector.h"
#include "game/mechanics/turrets/CCustomBulletsCollision.h"

namespace Quarro {

// A turret's bullet. Flies straight on until an object stops it, and hurts that object.
// `CCustomBulletsCollision` says which objects stop bullets.
class Bullet : public ComponentOf<Bullet>, public IPooled {
public:
    static void Describe(Description<Bullet>& fields);

    // Must face right in the template, since `Shoot` turns it in the direction of flight.
    Ref<Rigidbody> Body;
    // Must be a trigger.
    Ref<Engine::Collider> Collider;
    // Its animation trigger "Hit" is set when an object stops the bullet.
    Ref<Engine::Animator> Animator;
    Ref<AudioDirector> Audio;
    // How long the bullet's burst is visible (`AnimationTime`) and audible (`AudioDuration`), in seconds.
    // After the longer time, the bullet returns to its pool.
    float AnimationTime = 0.12f;
    float AudioDuration = 1;

    // Shoots the bullet from its current position, at `velocity` in cells per second. When `vanishSignal`
    // emits, the bullet vanishes at once.
    void Shoot(Vector2 velocity, ShooterTypeEnum shooter, const Stream<Unit>& vanishSignal);

    void OnTriggerEnter(Engine::Collider& own, Engine::Collider& other) override;

private:
    Task<> Hit();

    ShooterTypeEnum _shooter = ShooterTypeEnum::Enemy;
    bool _isFlying = false;
    Disposables _flightDisposables;
};

}  // namespace Quarro
