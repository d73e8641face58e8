/*
 * Steers an arrow that shows where the current hint target is. Construct subscribes to the target,
 * the player's position and the late frame tick; a new target reaches `_delayedTarget` after a
 * short delay, and UpdatePointer reads it there. FindGoal picks a position and an angle, and
 * UpdatePointer moves the arrow smoothly toward them. The smoothing works in world space, while
 * the limits are checked in viewport fractions, so points are converted back and forth.
 */
#include "game/level/play/hud/TargetPointerWindow.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Canvas.h"
#include "game/app/App.h"
#include "game/app/CamerasModel.h"
#include "game/level/hints/HintModel.h"
#include "game/player/PlayerModel.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Quarro {

REGISTER_COMPONENT(TargetPointerWindow);

void TargetPointerWindow::Describe(Description<TargetPointerWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("Pointer", &TargetPointerWindow::_pointer)
        .Add("WorldOffset", &TargetPointerWindow::_targetDistance)
        .Add("SmoothTime", &TargetPointerWindow::_smoothTime)
        .Add("ViewportOffset", &TargetPointerWindow::_minEdgeDistance)
        .Add("PlayerOffset", &TargetPointerWindow::_maxPlayerDistance)
        .Require("Animator", &TargetPointerWindow::_animator);
}

void TargetPointerWindow::Construct(HintModel& hints, CamerasModel& cameras, PlayerModel& player) {
    // A target counts once it has stayed the same for SettleSeconds, so a brief switch between
    // hints doesn't move or hide the arrow. A change of position clears `_remindingKey` at once
    // and restarts the wait of RemindSeconds.
    constexpr double SettleSeconds = 0.1, RemindSeconds = 1;
    _cameras = &cameras;
    _player = &player;
    (hints.Pointer.CurrentTarget | Debounce(SettleSeconds, TimeKind::Real))
        .Subscribe([this](const Ref<SceneObject>& target) { _delayedTarget = target; })
        .AddTo(UntilDestroyed);
    // If Pelko stands still, the player may have lost his way, so the arrow draws attention to itself.
    player.Position.Subscribe([this] { _animator->SetBool(_remindingKey, false); }).AddTo(UntilDestroyed);
    (player.Position | Debounce(RemindSeconds))
        .Subscribe([this] { _animator->SetBool(_remindingKey, true); })
        .AddTo(UntilDestroyed);
    // Late in the frame, once the cameras have moved.
    App::LateFrameScheduler().Subscribe([this] { UpdatePointer(); }).AddTo(UntilDestroyed);
}

void TargetPointerWindow::UpdatePointer() {
    SceneObject* target = _delayedTarget.Get();
    _animator->SetBool(_visibleKey, target != nullptr);
    if (!target) {
        // The next target may be far from the last one, so the arrow should appear there instead
        // of gliding over.
        _resetPosition = true;
        return;
    }
    Vector3 position = target->Position();
    Goal goal = FindGoal({position.X, position.Y});
    // The exchange clears the flag, so the jump lasts one frame. The velocities are zeroed too, or
    // the old motion would carry over into the smoothing.
    if (std::exchange(_resetPosition, false) || _smoothTime <= 0) {
        _pointerWorldPos = goal.Position;
        _pointerRotation = goal.Angle;
        _pointerVelocity = {};
        _pointerRotationVelocity = 0;
    } else {
        float delta = Clocks::Current().Delta();
        _pointerWorldPos = SmoothDamp(_pointerWorldPos, goal.Position, _pointerVelocity, _smoothTime, delta);
        _pointerRotation =
            SmoothDampAngle(_pointerRotation, goal.Angle, _pointerRotationVelocity, _smoothTime, delta);
    }
    // Being assigned a place above the target isn't enough: the arrow must also have nearly
    // stopped there.
    constexpr float MaxStillVelocity = 0.1f;
    _animator->SetBool(_onTargetKey, goal.IsOnTarget && _pointerVelocity.Length() < MaxStillVelocity);

    Rect frame = Frame();
    // The smoothed position lags behind its goal and may leave the frame when the camera moves.
    // Only the drawn point is clamped; `_pointerWorldPos` keeps its value for the next frame.
    Vector2 point = _cameras->WorldToViewport(_pointerWorldPos);
    point = {std::clamp(point.X, frame.X, frame.Max().X), std::clamp(point.Y, frame.Y, frame.Max().Y)};
    _pointer->Object().SetPose(_cameras->ViewportToUi(point), _pointerRotation);
}

// Tries three places in turn: above the target, just short of it on the line from Pelko, and that
// second place pulled back to where the limits allow. The last two share the same angle.
TargetPointerWindow::Goal TargetPointerWindow::FindGoal(Vector2 target) const {
    Rect frame = Frame();
    auto isAllowed = [&](Vector2 position) {
        Vector2 point = _cameras->WorldToViewport(position);
        return IsNearPelko(point) && frame.Contains(point);
    };
    Vector2 aboveTarget = target + Vector2::Up() * _targetDistance;
    if (isAllowed(aboveTarget)) return {aboveTarget, 0, true};

    // An offset of (1, 0), a target to the right, gives 90 degrees; a target straight below gives
    // 0 and one straight above 180.
    Vector2 offset = target - _player->Position.Value();
    // The arrow is drawn pointing down, so its angle is counted counter-clockwise from there.
    Goal goal{target - offset.Normalized() * _targetDistance,
              std::atan2(offset.X, -offset.Y) * 180 / std::numbers::pi_v<float>, false};
    if (isAllowed(goal.Position)) return goal;
    Vector2 goalPoint = _cameras->WorldToViewport(goal.Position);
    Vector2 limitedPoint = LimitToPelkosCircle(goalPoint);
    goal.Position = _cameras->ViewportToWorld(
        frame.Contains(limitedPoint) ? limitedPoint : ProjectToBorder(frame, goalPoint));
    return goal;
}

float TargetPointerWindow::Aspect() const {
    const Canvas* canvas = GetCanvas();
    Vector2 screen = canvas ? canvas->View().ScreenSize : Vector2(1, 1);
    return screen.X / screen.Y;
}

Rect TargetPointerWindow::Frame() const {
    // Dividing by the aspect ratio makes both margins equally wide in pixels. At 1920x1080, a
    // distance of 0.05 is 54 pixels from the top and, as 0.028 of the width, 54 from the side.
    float marginX = _minEdgeDistance / Aspect();
    return {marginX, _minEdgeDistance, 1 - 2 * marginX, 1 - 2 * _minEdgeDistance};
}

bool TargetPointerWindow::IsNearPelko(Vector2 point) const {
    Vector2 offset = point - _cameras->WorldToViewport(_player->Position.Value());
    // Converts the vertical part to fractions of the width. At 16:9, an offset of 0.4 upward
    // counts as 0.225 and is within 0.3, while 0.4 sideways is not.
    return Vector2(offset.X, offset.Y / Aspect()).Length() <= _maxPlayerDistance;
}

Vector2 TargetPointerWindow::LimitToPelkosCircle(Vector2 point) const {
    Vector2 pelko = _cameras->WorldToViewport(_player->Position.Value());
    Vector2 offset = point - pelko, direction = offset.Normalized();
    float radius = _maxPlayerDistance * Vector2(direction.X, direction.Y * Aspect()).Length();
    // The minimum leaves a point that is already within the radius where it is.
    return pelko + direction * std::min(offset.Length(), radius);
}

Vector2 TargetPointerWindow::ProjectToBorder(const Rect& frame, Vector2 point) {
    Vector2 offset = point - frame.Center();
    float largerOffset = std::max(std::abs(offset.X), std::abs(offset.Y));
    // At the exact center there is no direction and the division below would be by zero, so a
    // corner is chosen.
    if (largerOffset == 0) return frame.Center() + Vector2(frame.Width, frame.Height) / 2;
    // Scales the larger component to 1, which lands on an edge: (0.6, 0.3) becomes (1, 0.5), on
    // the right edge halfway from its middle to its end.
    return frame.Center() + Vector2(frame.Width, frame.Height) / 2 * (offset / largerOffset);
}

}  // namespace Quarro
