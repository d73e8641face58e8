#pragma once

#include "engine/animation/Animator.h"
#include "engine/flow/Task.h"
#include "engine/physics/Rigidbody.h"
#include "game/app/pool/IPooled.h"
#include "game/audio/AudioDirector.h"
#include "game/mechanics/turrets/CCustomBulletsCollision.h"

namespace Quarro {

// A turret's bullet. Flies straight on until it hits something solid, and hurts it.
class Bullet : public ComponentOf<Bullet>, public IPooled {
public:
    static void Describe(Description<Bullet>& fields);

    // Faces right in the template.
    Ref<Rigidbody> Body;
    // Must be a trigger.
    Ref<Engine::Collider> Collider;
    // Gets the trigger "Hit".
    Ref<Engine::Animator> Animator;
    Ref<AudioDirector> Audio;
    // Seconds for which its burst is visible, and audible.
    float AnimationTime = 0.12f;
    float AudioDuration = 1;

    // Shoots the bullet from its current position, at `velocity` in cells per second. When `isOver` emits,
    // the bullet vanishes at once.
    void Shoot(Vector2 velocity, ShooterTypeEnum shooter, const Stream<Unit>& isOver);

    void OnTriggerEnter(Engine::Collider& own, Engine::Collider& other) override;

private:
    Task<> Hit();

    ShooterTypeEnum _shooter = ShooterTypeEnum::Enemy;
    bool _isFlying = false;
    Disposables _flight;
};

}  // namespace Quarro
