/*
 * Runs an enemy in two loops that share `_ioModel`. The fixed step refreshes the senses when a
 * scan is due, lets the subclass's states think, smooths the speed and then moves the body to
 * match the model. The frame loop drives the sound, the animator and the view from the same model,
 * so the view can lag smoothly without affecting physics. `ConfigureBot` must come first, since
 * both loops use the model it stores.
 */
#include "game/mechanics/enemies/BotMechanicsObject.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/base/Random.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

static const AnimatorKey BotStateKey("State"), BotVelocityKey("Velocity"), BotTurnKey("Turn");

void BotMechanicsObject::Describe(Description<BotMechanicsObject>& fields) {
    using Self = BotMechanicsObject;
    fields.Include<EnemyMechanicsObject>()
        .Require("Body", &Self::Body)
        .Add("WorldMask", &Self::WorldMask)
        .Add("BlockerMask", &Self::BlockerMask)
        .Add("UpSideOffset", &Self::UpSideOffset)
        .Add("BottomSideOffset", &Self::BottomSideOffset)
        .Add("TurnAnimationDuration", &Self::TurnAnimationDuration)
        .Add("Shadow", &Self::Shadow);
}

void BotMechanicsObject::ConfigureBot(BotIOModel& ioModel, float inertiaTime, float scanPeriod) {
    _ioModel = &ioModel;
    _inertiaTime = inertiaTime;
    _scanPeriod = scanPeriod;
    // Spread the scans of many enemies over several steps.
    _secondsUntilScan = Random::Gameplay().Range(0.0f, scanPeriod);
    // Creates the state behind `IsAlive()`, so it must run before the subscriptions below.
    EnemyMechanicsObject::ConfigureInternal();
    Transformations
        .Subscribe([this](const TransformationSettings& settings) {
            _ioModel->SetLookDir(settings.FlipX ? LookDirection::Left : LookDirection::Right);
            // `OnFrame` doesn't show the facing of an enemy who isn't alive, so a flip has to be
            // shown here.
            ShowFacing(*Animator);
        })
        .AddTo(UntilDestroyed);
    IsAlive()
        .Subscribe([this](bool) {
            // Whenever he starts or stops being alive, the model takes over the body's place, and
            // leftover motion from a fall is dropped.
            _ioModel->Position = Body->Position();
            _bodyMode = ControlModeEnum::Kinematic;
            Body->SetKinematic(true);
            Body->SetVelocity({});
        })
        .AddTo(UntilDestroyed);
    if (Shadow) Shadow->BindBody(IsAlive());
}

void BotMechanicsObject::OnFixedStep() {
    if (!IsAlive().Value()) return;
    const float seconds = Clocks::Current().Delta();
    Rigidbody& body = *Body;
    // While physics moves the body, the model follows it, so the scan and the states see where he
    // really is.
    if (_bodyMode == ControlModeEnum::Physics) _ioModel->Position = body.Position();
    _secondsUntilScan -= seconds;
    if (_secondsUntilScan <= 0) {
        // Carries the overshoot over: with a period of 0.1, a timer at -0.01 restarts at 0.09,
        // which keeps the average rate. The lower limit of 0 stops scans from piling up when the
        // period is shorter than a step.
        _secondsUntilScan = std::max(_secondsUntilScan + _scanPeriod, 0.0f);
        _ioModel->IsInputUpdated = true;
        Scan({GetWorld().System<Physics>(), body, WorldMask, BlockerMask});
    }
    Think(seconds);
    _ioModel->UpdateSmoothedVelocity(_inertiaTime, seconds);
    MoveBody(body);
    // On a vertical wall, `UpDir.Y` is about 0. The small margin keeps rounding from making him
    // flicker between upright and not.
    SetUpright(_ioModel->UpDir.Y > -0.02f);
}

void BotMechanicsObject::MoveBody(Rigidbody& body) {
    if (_ioModel->ControlMode != _bodyMode) {
        _bodyMode = _ioModel->ControlMode;
        body.SetKinematic(_bodyMode == ControlModeEnum::Kinematic);
        body.SetVelocity({});
        body.SetAngularVelocity(0);
    }
    // Teleport him round corners: if his body moved there, it would push whoever stands beside him.
    constexpr float MaxStep = 0.15f;
    const float angle = _ioModel->Angle(), turn = DeltaAngle(body.Rotation(), angle);
    const bool isKinematic = _bodyMode == ControlModeEnum::Kinematic;
    // In physics mode this is the body's own position, so the distance below is 0 and only a wrong
    // angle leads to `SetPose`.
    const Vector2 position = isKinematic ? _ioModel->Position : body.Position();
    if (std::abs(turn) > 0.1f || Distance(position, body.Position()) > MaxStep) {
        body.Sim().SetPose(position, angle);
    } else if (isKinematic) {
        body.MoveTo(position);
    }
}

void BotMechanicsObject::OnFrame() {
    const bool isAlive = IsAlive().Value();
    const float speed = std::abs(_ioModel->SmoothedVelocity());
    const bool isMoving = isAlive && _ioModel->ControlMode == ControlModeEnum::Kinematic;
    // Runs before the return for the dead, so that dying also switches the sound of movement off.
    // An event goes out only when audibility changes.
    if (const bool isAudible = isMoving && speed > 0.5f; isAudible != _isAudible) {
        _isAudible = isAudible;
        if (AudioDirector)
            AudioDirector->Model().ToggleEvent.Next({AudioEventEnum::MovingOnGround, isAudible});
    }
    if (!isAlive) return;
    Engine::Animator& animator = *Animator;
    animator.SetInt(BotStateKey, isMoving ? 0 : 1);
    animator.SetFloat(BotVelocityKey, speed);
    ShowFacing(animator);
    MoveView(animator.Object());
}

void BotMechanicsObject::ShowFacing(Engine::Animator& animator) {
    const double now = Clocks::Current().Now();
    const bool isAlive = IsAlive().Value();
    const bool isLookingRight = _ioModel->LookDir() == LookDirection::Right;
    const bool isSlidingBack = isAlive && _ioModel->SmoothedVelocity() < 0;
    // He faces the way he really moves: if he looks right but still slides left, he faces left
    // until the slide ends.
    const bool wasFacingRight = std::exchange(_isFacingRight, isLookingRight != isSlidingBack);
    if (_isFacingRight != wasFacingRight && isAlive && TurnAnimationDuration > 0) {
        animator.SetTrigger(BotTurnKey);
        _viewFlipTime = now + TurnAnimationDuration;
    }
    const Vector2 scale(_isFacingRight ? -1.0f : 1.0f, 1);
    // Until the flip is due, the old scale stays while the turn animation plays. Another turn in
    // the meantime pushes the time back.
    if (now >= _viewFlipTime) animator.Object().SetLocalScale(scale);
}

void BotMechanicsObject::MoveView(SceneObject& view) {
    constexpr float PosSmoothTime = 0.05f, RotationSmoothTime = 0.1f;
    const float seconds = Clocks::Current().Delta();
    const float angle =
        SmoothDampAngle(view.Rotation(), _ioModel->Angle(), _viewTurnVelocity, RotationSmoothTime, seconds);
    // Runs from 0 upright to 1 on a ceiling. With offsets of 0.2 and -0.4, a wall gives a tilt of
    // 0.5 and an offset of -0.1, applied along the world's vertical axis.
    const float tilt = std::abs(DeltaAngle(0, angle)) / 180;
    const Vector2 goal =
        _ioModel->Position + Vector2(0, UpSideOffset + (BottomSideOffset - UpSideOffset) * tilt);
    view.SetPose(SmoothDamp(view.Position().XY(), goal, _viewVelocity, PosSmoothTime, seconds), angle);
}

}  // namespace Quarro
