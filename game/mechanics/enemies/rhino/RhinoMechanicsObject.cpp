/*
 * Connects the state machine of a charging enemy to his body, his triggers and his animator. What
 * he senses goes into `_ioModel`, the states answer there with a look direction, an obstacle
 * filter and a target velocity, and each fixed step carries these over to the body. The order in a
 * step matters: scan, tick, face, handle obstacles already touched, then move. Trigger events
 * arrive outside this sequence and leave their mark in the same model, where a later tick can read
 * it.
 */
#include "game/mechanics/enemies/rhino/RhinoMechanicsObject.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/base/Random.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/items/mechanics/EnemyMechanicsItems.h"
#include "game/content/tiles/CTile.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/enemies/BotMarkers.h"

#include <array>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(RhinoMechanicsObject);

static const AnimatorKey RhinoStateKey("State"), RhinoRandomKey("Random"), RhinoVelocityKey("Velocity");

void RhinoMechanicsObject::Describe(Description<RhinoMechanicsObject>& fields) {
    using Self = RhinoMechanicsObject;
    fields.Include<ConfigurableSceneObject>()
        .Require("Rigidbody", &Self::Rigidbody)
        .Require("ObstacleTrigger", &Self::ObstacleTrigger)
        .Require("CrushTrigger", &Self::CrushTrigger)
        .Add("ScannerMask", &Self::ScannerMask)
        .Require("Animator", &Self::Animator)
        .Add("Shadow", &Self::Shadow);
}

void RhinoMechanicsObject::ConfigureInternal() {
    // This cast throws if the item is of a different kind. The other methods rely on that check
    // and use `static_cast`.
    const auto& item = dynamic_cast<const RhinoMechanicsItem&>(Item());
    // The states keep a reference to `_ioModel`, not a copy, so whatever is written there reaches
    // them without further calls.
    _fsm.emplace(_ioModel, RhinoSettings{item.MinSleepDuration, item.ReadyDuration});
    _fsm->CurrState()
        .Subscribe([this](const RhinoFsm::State& state) {
            const bool isReady = dynamic_cast<const RhinoReadyState*>(state.get());
            // `OnFixedStep` compares this flag before and after a tick to notice the start of a
            // run. A state that is neither ready nor running is shown as asleep.
            _isRunning = dynamic_cast<const RhinoRunState*>(state.get());
            Animator->SetInt(RhinoStateKey, _isRunning ? 2 : isReady ? 1 : 0);
        })
        .AddTo(UntilDestroyed);
    Transformations
        .Subscribe([this](const TransformationSettings& settings) {
            _ioModel.LookDir = settings.FlipX ? LookDirection::Left : LookDirection::Right;
            // Shown at once, because `OnFixedStep` does nothing while the level isn't simulating.
            FaceLookDirection();
        })
        .AddTo(UntilDestroyed);
    Contract()
        .Simulating.Subscribe([this](bool isSimulating) { Rigidbody->SetSimulated(isSimulating); })
        .AddTo(UntilDestroyed);
    ObstacleTrigger->HandleTriggerEntered
        .Subscribe([this](const Ref<Collider>& obstacle) {
            // Remembered even if the current filter ignores it, since it will send no second event
            // when he starts to run.
            _touchedObstacles.push_back(obstacle);
            ProcessObstacle(*obstacle);
        })
        .AddTo(UntilDestroyed);
    ObstacleTrigger->HandleTriggerExited
        .Subscribe([this](const Ref<Collider>& obstacle) { std::erase(_touchedObstacles, obstacle); })
        .AddTo(UntilDestroyed);
    // Crushing somebody counts as hitting an obstacle, whatever the filter says.
    CrushTrigger->OnDamage.Subscribe([this] { SetObstacleHit(); }).AddTo(UntilDestroyed);
    if (Shadow) Shadow->BindBody(Contract().Simulating);
    Timer(0, 0.5, TimeKind::Game)
        .Subscribe([this] { Animator->SetFloat(RhinoRandomKey, Random::Visual().Range(0.0f, 1.0f)); })
        .AddTo(UntilDestroyed);
}

void RhinoMechanicsObject::OnFixedStep() {
    if (!Contract().Simulating.Value()) return;
    const auto& item = static_cast<const RhinoMechanicsItem&>(Item());
    const float seconds = Clocks::Current().Delta();
    _secondsUntilScan -= seconds;
    if (_secondsUntilScan <= 0) {
        constexpr float ScanPeriod = 0.1f;
        // With steps of 0.02 seconds, he scans in his first step and then about every fifth.
        _secondsUntilScan += ScanPeriod;
        LookForTarget();
    }
    const bool wasRunning = _isRunning;
    _fsm->Tick(seconds);
    FaceLookDirection();
    // This can't be done in the subscription to `CurrState`: the machine publishes a new state
    // before it calls `EnterState`, so the model would still hold what the old state had written.
    // After `Tick`, both have happened.
    if (_isRunning && !wasRunning) {
        // Obstacles that already touch his forehead when he starts to run send no new event, so handle
        // them now.
        for (const Ref<Collider>& obstacle : std::vector(_touchedObstacles)) {
            // The loop goes over a copy because breaking an obstacle can make it leave the
            // trigger, which erases it from `_touchedObstacles`. A reference may also have become
            // empty by its turn.
            if (obstacle) ProcessObstacle(*obstacle);
        }
    }
    _ioModel.ActualHorizontalVelocity =
        SmoothDamp(_ioModel.ActualHorizontalVelocity, _ioModel.TargetHorizontalVelocity, _acceleration,
                   item.InertiaTime, seconds);
    // The model holds a fraction of full speed: with an item velocity of 6, -0.5 gives 3 to the
    // left. The vertical speed is passed through, so that he can still fall.
    Rigidbody->SetVelocity({item.Velocity * _ioModel.ActualHorizontalVelocity, Rigidbody->Velocity().Y});
}

void RhinoMechanicsObject::OnFrame() {
    Animator->SetFloat(RhinoVelocityKey, _ioModel.ActualHorizontalVelocity);
}

void RhinoMechanicsObject::FaceLookDirection() {
    const Vector2 scale(ToVector2(_ioModel.LookDir).X, 1);
    SceneObject& body = Rigidbody->Object();
    // Called in every simulated step, so it writes the scale only when he has really turned.
    if (body.LocalScale() != scale) body.SetLocalScale(scale);
}

void RhinoMechanicsObject::LookForTarget() {
    // Left is tried first and wins if there are targets on both sides.
    _ioModel.TargetDirection = SeesTarget(-1)  ? DirectionEnum::Left
                               : SeesTarget(1) ? DirectionEnum::Right
                                               : DirectionEnum::None;
}

bool RhinoMechanicsObject::SeesTarget(float directionX) const {
    constexpr float EyeOffset = 0.3f;
    const auto& item = static_cast<const RhinoMechanicsItem&>(Item());
    std::array<PhysicsHit, 4> hits;
    for (const PhysicsHit& hit : GetWorld().System<Physics>().RayCast(
             Rigidbody->Position() + Vector2(directionX * EyeOffset, 0), {directionX, 0},
             item.TriggerDistance, hits, {.Layers = ScannerMask, .IncludesTriggers = false})) {
        // The first collider that isn't his own decides, target or not, so a wall hides whoever
        // stands behind it. This needs hits ordered from near to far.
        if (hit.Collider && hit.Collider->Body() != Rigidbody.Get())
            return CEnemyTarget::TryGet(hit.Collider);
    }
    return false;
}

// Sorts the obstacle as tile, living or other, in that order, so a tile that also has health is
// treated as a tile. A kind missing from the filter is left alone and doesn't stop him. With
// `Tiles | OtherObstacles`, which is 5, he breaks tiles and stops at plain walls, but passes over
// whatever has health, as 5 & 2 is 0.
void RhinoMechanicsObject::ProcessObstacle(Collider& obstacle) {
    if (Held<CTile> tile(CTile::TryGet(obstacle)); tile) {
        if (!Has(_ioModel.ObstacleFilter, ObstacleFilterEnum::Tiles)) return;
        tile->Destroy.Execute();
    } else if (Held<CHealth> health(CHealth::TryGet(obstacle)); health) {
        if (!Has(_ioModel.ObstacleFilter, ObstacleFilterEnum::AliveObstacles)) return;
        health->ApplyDamage.Execute({DamageTypeEnum::CrushFromSide, 1, 0, {}, {}});
    } else if (!Has(_ioModel.ObstacleFilter, ObstacleFilterEnum::OtherObstacles)) {
        return;
    }
    SetObstacleHit();
}

void RhinoMechanicsObject::SetObstacleHit() {
    // Trigger events may come while the level isn't simulating; they must not count.
    if (!Contract().Simulating.Value()) return;
    // This class never clears the flag, so that is up to the states.
    _ioModel.IsObstacleHit = true;
    const auto& item = static_cast<const RhinoMechanicsItem&>(Item());
    // The speed is that of the last step, before the states react to the hit. Its sign is dropped:
    // 6 times -0.5 is reported as 3.
    Context().Publish<WallHitEvent>(Ref<MechanicsSceneObject>(*this), Rigidbody->Position(),
                                    item.Velocity * std::abs(_ioModel.ActualHorizontalVelocity));
}

}  // namespace Quarro
