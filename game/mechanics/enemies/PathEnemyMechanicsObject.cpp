/*
 * Moves an enemy along a curve taken from the level's data and lets him watch for targets on the
 * way. A change of his grid position, path or time offset builds a new position controller, which
 * moves `PathFollower` at the speed in `_velocity`. That speed is zero until the start delay has
 * passed, and again once he is dead. On every frame of his life he first casts rays for targets,
 * then compares his x with the last frame's to decide when his view must turn.
 */
#include "game/mechanics/enemies/PathEnemyMechanicsObject.h"

#include "engine/base/Random.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/items/mechanics/EnemyMechanicsItems.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/mechanics/enemies/BotMarkers.h"
#include "game/mechanics/paths/PathCells.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Quarro {

REGISTER_COMPONENT(PathEnemyMechanicsObject);

static const AnimatorKey TurnKey("Turn"), IsTargetVisibleKey("IsTargetVisible");

void PathEnemyMechanicsObject::Describe(Description<PathEnemyMechanicsObject>& fields) {
    using Self = PathEnemyMechanicsObject;
    fields.Include<EnemyMechanicsObject>()
        .Require("PathFollower", &Self::PathFollower)
        .Add("Shadow", &Self::Shadow)
        .Add("TurnFlipDelay", &Self::TurnFlipDelay);
}

void PathEnemyMechanicsObject::ConfigureInternal() {
    EnemyMechanicsObject::ConfigureInternal();
    // The cast throws if he is paired with a different kind of item, so the other methods use
    // `_item` without a check.
    _item = &dynamic_cast<const PathEnemyMechanicsItem&>(Item());
    ObjectParameterConstraints pathConstraints;
    pathConstraints.EditorType = ParameterEditorTypeEnum::Curve;
    pathConstraints.Add(ConstraintNames::Step, 0.5f);
    auto& pathParameter = AddParameter<CurveObjectParameter>(
        "Path", CurveObjectParameter::Serialize(Paths::Curve(2)), std::move(pathConstraints));
    // Must be set before the `CombineLatest` subscription below, because `SetUpMovement` reads the
    // curve through this pointer and ignores the one it is handed.
    _path = &pathParameter;
    AddArmorParameter();
    auto& startDelayParameter = AddParameter<FloatObjectParameter>(
        "Start Delay", FloatObjectParameter::Serialize(0), ConstraintExtensions::FloatRange(0, 5));
    auto& timeOffsetParameter = AddParameter<FloatObjectParameter>(
        "Time Offset", FloatObjectParameter::Serialize(0), ConstraintExtensions::FloatRange(-10, 10));
    BindVelocity(startDelayParameter.FloatValue.Value());
    CombineLatest(GridPosition, pathParameter.CurveValue, timeOffsetParameter.FloatValue)
        .Subscribe([this](Vector2, const Paths::Curve&, float offset) { SetUpMovement(offset); })
        .AddTo(UntilDestroyed);
    if (Shadow) {
        auto hasBody = Contract().IsDead | Select([](bool isDead) { return !isDead; }) | ToProperty(true);
        Shadow->BindBody(hasBody);
    }
    IsAlive()
        .Subscribe([this](bool isAlive) {
            if (AudioDirector) AudioDirector->Model().ToggleEvent.Next({AudioEventEnum::Ambient, isAlive});
        })
        .AddTo(UntilDestroyed);
}

void PathEnemyMechanicsObject::BindVelocity(float startDelay) {
    // The delay runs from now, when the level is built, not from the level's start.
    Timer(startDelay).Subscribe([this] { _isDelayOver.Set(true); }).AddTo(UntilDestroyed);
    CombineLatest(IsAlive(), _isDelayOver)
        .Subscribe([this](bool isAlive, bool isDelayOver) {
            _velocity.Set(isAlive && isDelayOver ? _item->Velocity : 0);
        })
        .AddTo(UntilDestroyed);
}

void PathEnemyMechanicsObject::SetUpMovement(float timeOffset) {
    const Paths::Curve& path = _path->CurveValue.Value();
    // A closed curve can be followed round in one direction for ever. An open one has ends, so he
    // has to come back.
    if (path.IsClosed()) {
        _positionController =
            std::make_unique<SingleDirPositionController>(path, _velocity, Position().Value());
    } else {
        _positionController =
            std::make_unique<PingPongPositionController>(path, _velocity, Position().Value());
    }
    _positionController->RegisterMover(*PathFollower, 0);
    // Turns seconds into a distance: at a velocity of 2, an offset of -1.5 gives -3. It takes the
    // item's velocity because `_velocity` is still 0 during the start delay.
    _positionController->SetOffset(_item->Velocity * timeOffset);
    _positionController->Run();
    // The new controller may have put him elsewhere. Without this, `OnFrame` would take the jump
    // for a movement and could turn him.
    _lastX = PathFollower->Object().Position().X;
    RecalculateCells();
}

bool PathEnemyMechanicsObject::ScanStep() const {
    // The item's value works as the angle between rays, in degrees, that one second of scanning
    // adds up to. With a value of 2 and a frame of 0.02 seconds, 3.6 rays are due, so 4 are cast,
    // 90 degrees apart. The clamp keeps a long frame from casting more than 10.
    const float raysDue = Clocks::Current().Delta() * 360 / _item->ScanAccuracyPerSecond;
    const int rayCount = static_cast<int>(std::ceil(std::clamp(raysDue, 1.0f, 10.0f)));
    const float firstAngle = Random::Visual().Range(0.0f, 360.0f);
    for (int i = 0; i < rayCount; ++i) {
        const float angle = (firstAngle + static_cast<float>(i) * 360 / static_cast<float>(rayCount)) *
                            std::numbers::pi_v<float> / 180;
        std::array<PhysicsHit, 1> nearest;
        const auto hits = GetWorld().System<Physics>().RayCast(
            PathFollower->Object().Position().XY(), {std::cos(angle), std::sin(angle)}, _item->ScanDistance,
            nearest, {.Layers = _item->ScanLayers, .IncludesTriggers = false});
        // The buffer holds a single hit, so a solid collider in front of a target hides it.
        if (!hits.empty() && CEnemyTarget::TryGet(hits[0].Collider)) return true;
    }
    return false;
}

void PathEnemyMechanicsObject::LookAround() {
    // How long he stays alert after losing sight of Pelko.
    constexpr double MemorySeconds = 5;
    const double now = Clocks::Current().Now();
    const bool isSeen = ScanStep();
    if (isSeen) _lastSightingTime = now;
    // Seen last at second 12, he stays alert until 17. Without the check of `_isAlert`, the
    // initial sighting time of 0 would make him alert during the clock's first five seconds.
    const bool isAlert = isSeen || (_isAlert && now < _lastSightingTime + MemorySeconds);
    if (std::exchange(_isAlert, isAlert) == isAlert) return;
    Animator->SetBool(IsTargetVisibleKey, isAlert);
    PlaySound(isAlert ? AudioEventEnum::TargetDetected : AudioEventEnum::TargetLost);
}

void PathEnemyMechanicsObject::OnFrame() {
    if (!IsAlive().Value()) return;
    LookAround();
    const float x = PathFollower->Object().Position().X;
    const bool isMovingRight = x > std::exchange(_lastX, x);
    // `_isFacingRight` is empty until the first living frame, which therefore always counts as a
    // turn and brings the view in line with his movement.
    if (_isFacingRight != isMovingRight) {
        _isFacingRight = isMovingRight;
        Animator->SetTrigger(TurnKey);
        _secondsUntilFlip = TurnFlipDelay;
    }
    if (_secondsUntilFlip <= 0) return;
    // The countdown begins in the frame of the turn itself. With a delay of 0.15 and frames of 0.1
    // seconds, the view flips in the second frame. Another turn before that starts the countdown
    // again.
    _secondsUntilFlip -= Clocks::Current().Delta();
    if (_secondsUntilFlip <= 0) Animator->Object().SetLocalScale({isMovingRight ? -1.0f : 1.0f, 1});
}

std::vector<ObjectCell> PathEnemyMechanicsObject::RecalculateCellsInternal() const {
    // Until `ConfigureInternal` has added the path parameter there is no curve to follow, so the
    // base class decides.
    return _path ? CellsAlong(_path->CurveValue.Value(), Position().Value().XY())
                 : EnemyMechanicsObject::RecalculateCellsInternal();
}

}  // namespace Quarro
