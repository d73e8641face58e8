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

// Base of enemies who bite whoever they meet, and burst when they are hurt or somebody lands on them.
class EnemyMechanicsObject : public ComponentOf<EnemyMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<EnemyMechanicsObject>& fields);

    // The colliders by which he can be hurt. They are switched off when he dies.
    std::vector<Ref<Collider>> Colliders;
    // The zones in which he bites. There may be none.
    std::vector<Ref<DealDamageOnTriggerEnter>> DamageZones;
    // The platform on his head. Landing on it kills him. Optional. In his template, it must come before the
    // damage zones, or he bites whoever lands on him.
    Ref<Quarro::BouncingPlatform> BouncingPlatform;
    // The parts of his armour, which are active only while he wears it. In armour, he survives when somebody
    // lands on him.
    std::vector<Ref<SceneObject>> Armor;
    // The animator of his view. Gets the triggers "Attack" and "Die".
    Ref<Engine::Animator> Animator;
    Ref<Quarro::AudioDirector> AudioDirector;
    std::shared_ptr<PoolGroupSettings> DeathEffectPool;
    // Seconds from his death until he bursts.
    float DeathAnimationDuration = 0.1f;

    // Removes the tile in his cell.
    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;
    // Adds the parameter "Armored", with which a level gives him armour.
    void AddArmorParameter();
    // True from the start of the level until his death.
    const ReadOnlyProperty<bool>& IsAlive() const { return _isAlive; }
    CHealth& Health() const { return *_health; }
    void PlaySound(AudioEventEnum event) {
        if (AudioDirector) AudioDirector->Model().Event.Next(event);
    }
    // Pass false while he hangs from a ceiling: then landing on him doesn't kill him.
    void SetUpright(bool isUpright) { _isUpright.Set(isUpright); }
    // Called when he has bitten somebody.
    virtual void Attack();
    // Hides him. Called when he has burst.
    virtual void Vanish() { Animator->Object().SetActive(false); }

private:
    Task<> Die();

    Held<CHealth> _health;
    Property<bool> _isArmored;
    Property<bool> _isUpright{true};
    ReadOnlyProperty<bool> _isAlive{false};
};

}  // namespace Quarro
