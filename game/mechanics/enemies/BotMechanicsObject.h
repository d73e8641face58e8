#pragma once

#include "engine/physics/Rigidbody.h"
#include "engine/scene/LayerMask.h"
#include "game/level/fog/Shadow.h"
#include "game/mechanics/enemies/BotIOModel.h"
#include "game/mechanics/enemies/BotSight.h"
#include "game/mechanics/enemies/EnemyMechanicsObject.h"

namespace Quarro {

// Base of enemies who go along the ground, whichever way it turns: moves their body and lets their view
// follow it. Where they go is up to each of them.
class BotMechanicsObject : public ComponentOf<BotMechanicsObject, EnemyMechanicsObject> {
public:
    static void Describe(Description<BotMechanicsObject>& fields);

    // At his feet.
    Ref<Rigidbody> Body;
    // What he goes along, and what marks places where he turns back.
    LayerMask WorldMask, BlockerMask;
    // The view is drawn looking to the left. Its animator also hears of "State" (0 goes, 1 falls) and
    // "Velocity". So far above his feet it stands on a floor and on a ceiling.
    float UpSideOffset = 0;
    float BottomSideOffset = 0;
    // Seconds until his view turns round, which it is told by "Turn". 0: at once, without a word.
    float TurnAnimationDuration = 0;
    Ref<Quarro::Shadow> Shadow;

    void OnFixedStep() override;
    void OnFrame() override;

protected:
    // From `ConfigureInternal`. The times are seconds until he has his speed, and between two looks around.
    void ConfigureBot(BotIOModel& ioModel, float inertiaTime, float scanPeriod);

    virtual void Scan(const BotSight& sight) = 0;
    // One step of his states.
    virtual void Think(float deltaTime) = 0;
    void Vanish() override { Object().SetActive(false); }

private:
    void MoveBody(Rigidbody& body);
    void ShowFacing(Engine::Animator& animator);
    void FollowBody(SceneObject& view);

    BotIOModel* _io = nullptr;
    float _inertiaTime = 0;
    float _scanPeriod = 0;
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
