#pragma once

#include "engine/animation/Animator.h"
#include "engine/flow/Task.h"
#include "engine/physics/Rigidbody.h"
#include "game/app/pool/IPooled.h"
#include "game/audio/AudioDirector.h"
#include "game/mechanics/turrets/CCustomBulletsCollision.h"

namespace Quarro {

// Flies straight on until it meets something solid, and hurts that.
class Bullet : public ComponentOf<Bullet>, public IPooled {
public:
    static void Describe(Description<Bullet>& fields);

    // Looks to the right.
    Ref<Rigidbody> Body;
    // A trigger.
    Ref<Engine::Collider> Collider;
    // Hears of "Hit".
    Ref<Engine::Animator> Animator;
    Ref<AudioDirector> Audio;
    // Seconds that it is seen bursting, and those that it is heard.
    float AnimationTime = 0.12f;
    float AudioDuration = 1;

    // From where it is, in cells a second. Nothing is left of it once `isOver` tells.
    void Shoot(Vector2 velocity, ShooterTypeEnum shooter, const Stream<Unit>& isOver);

    void OnTriggerEnter(Engine::Collider& own, Engine::Collider& other) override;

private:
    Task<> Hit();

    ShooterTypeEnum _shooter = ShooterTypeEnum::Enemy;
    bool _isFlying = false;
    Disposables _flight;
};

}  // namespace Quarro
