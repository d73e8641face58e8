#pragma once

#include "engine/physics/Rigidbody.h"
#include "engine/scene/LayerMask.h"
#include "game/level/fog/Shadow.h"
#include "game/mechanics/enemies/BotIOModel.h"
#include "game/mechanics/enemies/BotSight.h"
#include "game/mechanics/enemies/EnemyMechanicsObject.h"

namespace Quarro {

// Base of enemies who walk on the ground or, like spiders, on walls and ceilings as well. Moves their body,
// and makes their view (the animated figure) follow it. Subclasses decide where they go.
//
// The view is drawn facing left. Its animator gets the triggers "Attack", "Die" and "Turn", and the values
// "State" (0: moving, 1: falling) and "Velocity".
class BotMechanicsObject : public ComponentOf<BotMechanicsObject, EnemyMechanicsObject> {
public:
    static void Describe(Description<BotMechanicsObject>& fields);

    // His body, with its origin at his feet.
    Ref<Rigidbody> Body;
    // The layers of the ground and walls, and those of the markers where he turns back (`CBotPathBlocker`).
    LayerMask WorldMask, BlockerMask;
    // The height of his view above his feet in cells, on a floor and on a ceiling.
    float UpSideOffset = 0;
    float BottomSideOffset = 0;
    // Seconds from the trigger "Turn" until the view flips. With 0 it flips at once, without the trigger.
    float TurnAnimationDuration = 0;
    Ref<Quarro::Shadow> Shadow;

    void OnFixedStep() override;
    void OnFrame() override;

protected:
    // Must be called by the subclass's `ConfigureInternal`. The enemy takes about `inertiaTime` seconds to
    // reach his speed, and scans the ground every `scanPeriod` seconds.
    void ConfigureBot(BotIOModel& ioModel, float inertiaTime, float scanPeriod);

    virtual void Scan(const BotSight& sight) = 0;
    // Runs one step of his states.
    virtual void Think(float deltaTime) = 0;
    void Vanish() override { Object().SetActive(false); }

private:
    void MoveBody(Rigidbody& body);
    void ShowFacing(Engine::Animator& animator);
    void MoveView(SceneObject& view);

    BotIOModel* _ioModel = nullptr;
    float _inertiaTime = 0;
    float _scanPeriod = 0;
    float _secondsUntilScan = 0;
    ControlModeEnum _bodyMode = ControlModeEnum::Kinematic;

    // The current speed at which his view moves and turns to follow his body.
    Vector2 _viewVelocity;
    float _viewTurnVelocity = 0;
    bool _isFacingRight = false;
    double _viewFlipTime = 0;
    bool _isAudible = false;
};

}  // namespace Quarro
