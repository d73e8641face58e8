#pragma once

#include "engine/animation/Animator.h"
#include "engine/flow/Task.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/LayerMask.h"
#include "game/app/pool/PoolGroupSettings.h"
#include "game/audio/AudioDirector.h"
#include "game/level/bodies/BouncingPlatform.h"
#include "game/level/fog/Shadow.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/enemies/BotIOModel.h"
#include "game/mechanics/enemies/BotSight.h"
#include "game/mechanics/tiles/TriggerEventBinder.h"

namespace Quarro {

// Base of enemies who go along the ground, whichever way it turns. It gives them body, view and voice, lets them
// bite whom they meet, and die when somebody lands on their heads. Where they go is up to each of them.
class BotMechanicsObject : public ComponentOf<BotMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<BotMechanicsObject>& fields);

    // At his feet.
    Ref<Rigidbody> Body;
    // Whom it meets he bites.
    Ref<TriggerEventBinder> Trigger;
    // On his head.
    Ref<BouncingPlatform> Bouncer;
    // What he goes along, and what marks places where he turns back.
    LayerMask WorldMask, BlockerMask;
    // Of his view, which is drawn looking to the left. It hears of "State" (0 goes, 1 falls), "Velocity", "Attack" and
    // "Die".
    Ref<Engine::Animator> Animator;
    // How far above his feet the view stands on a floor and on a ceiling.
    float UpSideOffset = 0;
    float BottomSideOffset = 0;
    // Seconds until his view turns round, which it is told by "Turn". 0: at once, without a word.
    float TurnAnimationDuration = 0;
    Ref<Quarro::Shadow> Shadow;
    Ref<Quarro::AudioDirector> AudioDirector;
    std::shared_ptr<PoolGroupSettings> DeathEffectPool;
    // Seconds until he bursts.
    float DeathAnimationDuration = 0.1f;

    void OnFixedStep() override;
    void OnFrame() override;

protected:
    struct Habits {
        // Seconds until he has his speed.
        float InertiaTime = 0;
        // Seconds between two looks around.
        float ScanPeriod = 0;
        // As what his bite is heard.
        AudioEventEnum Bite = AudioEventEnum::MeleeAttack;
    };
    // From `ConfigureInternal`.
    void ConfigureBot(BotIOModel& ioModel, const Habits& habits);
    // Nobody bounces on him then.
    void SetArmored(bool isArmored) { _isArmored = isArmored; }

    virtual void Scan(const BotSight& sight) = 0;
    // One step of his states.
    virtual void Think(float deltaTime) = 0;

private:
    void BindHealth();
    void BindBody();
    void MoveBody();
    void ShowState();
    void ShowFacing();
    void FollowBody();
    void TryDamage(const Ref<Collider>& other);
    Task<> Die();

    BotIOModel* _io = nullptr;
    Habits _habits;
    Held<CHealth> _health;
    // He bites them in the next step: who landed on his head in this one was faster.
    std::vector<Ref<Collider>> _met;
    bool _isArmored = false;
    float _untilScan = 0;
    ControlModeEnum _bodyMode = ControlModeEnum::Manual;

    // How his view moves after him.
    Vector2 _viewVelocity;
    float _viewTurnVelocity = 0;
    bool _isFacingRight = false;
    double _turnsAt = 0;
    bool _isHeardMoving = false;
};

}  // namespace Quarro
