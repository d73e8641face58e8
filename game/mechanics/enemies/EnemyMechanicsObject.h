#pragma once

#include "engine/animation/Animator.h"
#include "engine/flow/Operators.h"
#include "game/app/pool/PoolGroupSettings.h"
#include "game/audio/AudioDirector.h"
#include "game/level/bodies/BouncingPlatform.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/damage/DealDamageOnTriggerEnter.h"

namespace Quarro {

// Base of enemies who bite whom they meet, and burst when they are hurt or somebody lands on them.
class EnemyMechanicsObject : public ComponentOf<EnemyMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<EnemyMechanicsObject>& fields);

    // What can be hurt of him. It is no longer in the way when he is dead.
    std::vector<Ref<Collider>> Colliders;
    // Bite. There may be none.
    std::vector<Ref<DealDamageOnTriggerEnter>> DamageZones;
    // On his head. None: nobody gets up there. In his template it comes before what bites, so that who lands
    // there is faster.
    Ref<Quarro::BouncingPlatform> BouncingPlatform;
    // All that is there only while he is armoured. Nobody lands on that.
    std::vector<Ref<SceneObject>> Armor;
    // Of his view. It hears of "Attack" and "Die".
    Ref<Engine::Animator> Animator;
    Ref<Quarro::AudioDirector> AudioDirector;
    std::shared_ptr<PoolGroupSettings> DeathEffectPool;
    // Seconds until he bursts.
    float DeathAnimationDuration = 0.1f;

    // The tile in his cell makes room for him.
    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;
    // Lets the level say whether he is armoured.
    void InitArmor();
    // From the start of the level until his death.
    const ReadOnlyProperty<bool>& IsAlive() const { return _isAlive; }
    CHealth& Health() const { return *_health; }
    void Hear(AudioEventEnum event) {
        if (AudioDirector) AudioDirector->Model().Event.Next(event);
    }
    // Hanging from a ceiling, he can't be landed on.
    void SetUpright(bool isUpright) { _isUpright.Set(isUpright); }
    // Somebody was bitten.
    virtual void Attack();
    // He has burst.
    virtual void Vanish() { Animator->Object().SetActive(false); }

private:
    Task<> Die();

    Held<CHealth> _health;
    Property<bool> _isArmored;
    Property<bool> _isUpright{true};
    ReadOnlyProperty<bool> _isAlive{false};
};

}  // namespace Quarro
