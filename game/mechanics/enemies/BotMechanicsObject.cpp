#include "game/mechanics/enemies/BotMechanicsObject.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/base/Random.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/effects/EnemyDeathEffect.h"
#include "game/level/effects/SpawnEffect.h"
#include "game/mechanics/MechanicsContextModel.h"

#include <cmath>

namespace Quarro {

static const AnimatorKey StateKey("State"), VelocityKey("Velocity"), AttackKey("Attack"), TurnKey("Turn"),
    DieKey("Die");

void BotMechanicsObject::Describe(Description<BotMechanicsObject>& fields) {
    using Self = BotMechanicsObject;
    fields.Include<ConfigurableSceneObject>()
        .Require("Body", &Self::Body)
        .Require("Trigger", &Self::Trigger)
        .Require("Bouncer", &Self::Bouncer)
        .Add("WorldMask", &Self::WorldMask)
        .Add("BlockerMask", &Self::BlockerMask)
        .Require("Animator", &Self::Animator)
        .Add("UpSideOffset", &Self::UpSideOffset)
        .Add("BottomSideOffset", &Self::BottomSideOffset)
        .Add("TurnAnimationDuration", &Self::TurnAnimationDuration)
        .Add("Shadow", &Self::Shadow)
        .Add("AudioDirector", &Self::AudioDirector)
        .Add("DeathEffectPool", &Self::DeathEffectPool)
        .Add("DeathAnimationDuration", &Self::DeathAnimationDuration);
}

void BotMechanicsObject::ConfigureBot(BotIOModel& ioModel, const Habits& habits) {
    _io = &ioModel;
    _habits = habits;
    // Many enemies don't all look around in the same step.
    _untilScan = Random::Shared().Range(0.0f, habits.ScanPeriod);
    BindHealth();
    Transformations
        .Subscribe([this](const TransformationSettings& how) {
            _io->SetLookDir(how.FlipX ? LookDirection::Left : LookDirection::Right);
            ShowFacing();
        })
        .AddTo(UntilDestroyed);
    BindBody();
    if (Shadow) {
        auto isAlive =
            Contract().IsDead | Select([](bool isDead) { return !isDead; }) | ToProperty(true);
        Shadow->BindBody(isAlive);
    }
}

void BotMechanicsObject::BindHealth() {
    _health = CHealth::GetOrCreate({Object(), Body->Object(), Trigger->Object()});
    _health->AddTo(UntilDestroyed);
    Contract().BindHealth(*_health);
    Contract()
        .IsDead
        .Subscribe([this](bool isDead) {
            _io->IsDead = isDead;
            if (isDead) UntilDestroyed.Run(Die(), "dying");
        })
        .AddTo(UntilDestroyed);
}

void BotMechanicsObject::BindBody() {
    Contract()
        .Simulating
        .Subscribe([this](bool isSimulating) {
            _io->Position = Body->Position();
            _bodyMode = ControlModeEnum::Manual;
            Body->SetKinematic(true);
            Body->SetVelocity({});
            Trigger->SetEnabled(isSimulating);
            Bouncer->SetEnabled(false);
        })
        .AddTo(UntilDestroyed);
    Trigger->HandleTriggerEntered.Subscribe([this](const Ref<Collider>& other) { _met.push_back(other); })
        .AddTo(UntilDestroyed);
    Bouncer->OnBounce.Subscribe([this] { _health->KillImmediate.Execute(); }).AddTo(UntilDestroyed);
}

void BotMechanicsObject::OnFixedStep() {
    if (!Contract().Simulating.Value()) return;
    for (const Ref<Collider>& other : std::exchange(_met, {})) TryDamage(other);
    const float seconds = Clocks::Current().Delta();
    if (_bodyMode == ControlModeEnum::Physics) _io->Position = Body->Position();
    _untilScan -= seconds;
    if (_untilScan <= 0) {
        _untilScan = std::max(_untilScan + _habits.ScanPeriod, 0.0f);
        _io->IsInputUpdated = true;
        Scan({GetWorld().System<Physics>(), *Body, WorldMask, BlockerMask});
    }
    Think(seconds);
    _io->SmoothVelocity(_habits.InertiaTime, seconds);
    MoveBody();
    const bool isUpright = _io->UpDir.Y > -0.02f;
    Bouncer->SetEnabled(!_isArmored && isUpright);
}

void BotMechanicsObject::MoveBody() {
    if (_io->ControlMode != _bodyMode) {
        _bodyMode = _io->ControlMode;
        Body->SetKinematic(_bodyMode == ControlModeEnum::Manual);
        Body->SetVelocity({});
        Body->SetAngularVelocity(0);
    }
    // Round a corner he is there at once: on the way he would push whoever stands beside him.
    constexpr float LongestStep = 0.15f;
    const float angle = _io->Angle(), turn = DeltaAngle(Body->Rotation(), angle);
    const bool isManual = _bodyMode == ControlModeEnum::Manual;
    const Vector2 position = isManual ? _io->Position : Body->Position();
    if (std::abs(turn) > 0.1f || Distance(position, Body->Position()) > LongestStep) {
        Body->Body().SetPose(position, angle);
    } else if (isManual) {
        Body->MoveTo(position);
    }
}

void BotMechanicsObject::OnFrame() {
    const bool isSimulating = Contract().Simulating.Value();
    const float speed = std::abs(_io->SmoothedVelocity());
    const bool isGoing = isSimulating && _io->ControlMode == ControlModeEnum::Manual;
    if (const bool isHeard = isGoing && speed > 0.5f; isHeard != _isHeardMoving) {
        _isHeardMoving = isHeard;
        if (AudioDirector) AudioDirector->Model().ToggleEvent.Next({AudioEventEnum::MovingOnGround, isHeard});
    }
    if (!isSimulating) return;
    Animator->SetInt(StateKey, isGoing ? 0 : 1);
    Animator->SetFloat(VelocityKey, speed);
    ShowFacing();
    FollowBody();
}

void BotMechanicsObject::ShowFacing() {
    const double now = Clocks::Current().Now();
    const bool isSimulating = Contract().Simulating.Value();
    const bool isLookingRight = _io->LookDir() == LookDirection::Right;
    const bool isSlidingBack = isSimulating && _io->SmoothedVelocity() < 0;
    const bool wasFacingRight = std::exchange(_isFacingRight, isLookingRight != isSlidingBack);
    if (_isFacingRight != wasFacingRight && isSimulating && TurnAnimationDuration > 0) {
        Animator->SetTrigger(TurnKey);
        _turnsAt = now + TurnAnimationDuration;
    }
    const Vector2 scale(_isFacingRight ? -1.0f : 1.0f, 1);
    if (now >= _turnsAt && Animator->Object().LocalScale() != scale) Animator->Object().SetLocalScale(scale);
}

void BotMechanicsObject::FollowBody() {
    constexpr float PosSmoothTime = 0.05f, RotationSmoothTime = 0.1f;
    const float seconds = Clocks::Current().Delta();
    SceneObject& view = Animator->Object();
    const float angle =
        SmoothDampAngle(view.Rotation(), _io->Angle(), _viewTurnVelocity, RotationSmoothTime, seconds);
    const float tilt = std::abs(DeltaAngle(0, angle)) / 180;
    const Vector2 goal =
        _io->Position + Vector2(0, UpSideOffset + (BottomSideOffset - UpSideOffset) * tilt);
    view.SetPlace(SmoothDamp(view.Position().XY(), goal, _viewVelocity, PosSmoothTime, seconds), angle);
}

void BotMechanicsObject::TryDamage(const Ref<Collider>& other) {
    Held<CHealth> health(other ? CHealth::TryGet(*other) : nullptr);
    if (!health || health == _health) return;
    auto bite = [this] {
        Animator->SetTrigger(AttackKey);
        if (AudioDirector) AudioDirector->Model().Event.Next(_habits.Bite);
    };
    health->ApplyDamage.Execute({DamageTypeEnum::MeleeAttack, 1, 0, bite, {}});
}

Task<> BotMechanicsObject::Die() {
    Contract().Simulating.Set(false);
    Context().Publish<EnemyKilledEvent>(Ref<MechanicsSceneObject>(*this));
    Animator->SetTrigger(DieKey);
    if (AudioDirector) AudioDirector->Model().Event.Next(AudioEventEnum::Death);
    co_await Delay(DeathAnimationDuration);
    constexpr float MiddleHeight = 0.35f;
    if (auto* burst = SpawnEffect<EnemyDeathEffect>(DeathEffectPool, GetWorld())) {
        burst->Object().SetPosition(Vector3(Body->Position() + _io->UpDir * MiddleHeight));
        burst->Play();
    }
    Object().SetActive(false);
}

}  // namespace Quarro
