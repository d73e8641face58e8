/*
 * Moves a carousel through three modes that share a position, a velocity and a target. A touch
 * starts Drag, in which OnDragged collects movement and OnFrame applies it. After the finger
 * lifts, Inertia coasts and picks a target each frame, until the speed is low enough for Discrete
 * to glide there. The step commands change only the target and the glide time. Every position
 * change goes through SetPosition, which keeps layout and selection in step. Until Begin sets a
 * count above 0, touches and frames do nothing.
 */
#include "game/ui/carousel/CarouselMotion.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/data/Describe.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/input/InputState.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

void CarouselMotion::Describe(Description<CarouselMotion>& fields) {
    fields.Add("MaxScrollVelocity", &CarouselMotion::_maxScrollVelocity)
        .Add("Deceleration", &CarouselMotion::_deceleration)
        .Add("ButtonSmoothTime", &CarouselMotion::_buttonSmoothTime)
        .Add("InertiaSmoothTime", &CarouselMotion::_inertiaSmoothTime)
        .Add("ForwardVelLockingThreshold", &CarouselMotion::_forwardVelLockingThreshold)
        .Add("BackVelLockingThreshold", &CarouselMotion::_backVelLockingThreshold)
        .Add("RoundingShiftByVelocity", &CarouselMotion::_roundingShiftByVelocity)
        .Add("MaxRoundingShift", &CarouselMotion::_maxRoundingShift);
}

void CarouselMotion::AfterRead(const Json&) {
    for (float* value : {&_maxScrollVelocity, &_deceleration, &_buttonSmoothTime, &_inertiaSmoothTime,
                         &_forwardVelLockingThreshold, &_backVelLockingThreshold, &_roundingShiftByVelocity})
        *value = std::max(0.0f, *value);
    // At most half an item, so that with rounding the target is never more than one item away.
    _maxRoundingShift = std::clamp(_maxRoundingShift, 0.0f, 0.5f);
}

static ReadOnlyProperty<bool> CanStep(const Property<bool>& canScroll,
                                      const Property<ControlModeEnum>& mode) {
    // Steps are limited to Discrete because Inertia recomputes the target each frame and would
    // overwrite them.
    return CombineLatest(canScroll, mode) | Select([](bool isScrollable, ControlModeEnum currentMode) {
               return isScrollable && currentMode == ControlModeEnum::Discrete;
           }) |
           ToProperty(false);
}

CarouselMotion::CarouselMotion()
    : ShowNext(CanStep(CanScroll, _controlMode)),
      ShowPrev(CanStep(CanScroll, _controlMode)),
      _isLockedOnValue(_controlMode |
                       Select([](ControlModeEnum mode) { return mode == ControlModeEnum::Discrete; }) |
                       ToProperty(true)) {
    AcceptedInput = TakesPress | TakesDragX;
    ShowNext.Subscribe([this] { Step(1); }).AddTo(UntilDestroyed);
    ShowPrev.Subscribe([this] { Step(-1); }).AddTo(UntilDestroyed);
}

void CarouselMotion::Begin(int count, int initialIndex) {
    _count = count;
    // Target and position start equal, so a carousel at rest appears on its item without gliding.
    _targetPos = static_cast<float>(initialIndex);
    SetPosition(_targetPos);
}

SceneObject& CarouselMotion::GetOrCreateViewParent(int index, SceneObject& root) {
    auto slot = static_cast<std::size_t>(index);
    // Views load from the selected item outwards, so indexes may come out of order. Skipped slots
    // stay null until their turn.
    if (_viewParents.size() <= slot) _viewParents.resize(slot + 1);
    if (!_viewParents[slot]) {
        SceneObject& container = root.AddChild("Item" + std::to_string(index) + "Container");
        _viewParents[slot] = container.Add<UiRect>();
        // A resting carousel gets no layout from OnFrame, so the new parent is placed now.
        SetScrollPos(_rawPos.Value());
    }
    return _viewParents[slot]->Object();
}

float CarouselMotion::NormalizePosition(float position) const {
    if (!CanWrapAround() || _count == 0) return position;
    auto count = static_cast<float>(_count);
    // The remainder keeps the sign of the position: with 5 items, -1 stays -1 and then becomes 4.
    float remainder = std::fmod(position, count);
    return remainder < 0 ? remainder + count : remainder;
}

float CarouselMotion::GetSignedDistance(float from, float to) const {
    float distance = to - from;
    if (!CanWrapAround()) return distance;
    auto count = static_cast<float>(_count);
    // With 5 items, going from 4 to 0 gives -4, which becomes 1. One correction is enough, as
    // normalised positions differ by less than the count.
    return distance > count / 2 ? distance - count : distance < -count / 2 ? distance + count : distance;
}

// Targets are clamped without overshoot and moving positions with it, so a carousel can be pulled
// past its end but has its target on an item.
float CarouselMotion::ClampToEnds(float position, float overshoot) const {
    if (CanWrapAround() || _count == 0) return position;
    return std::clamp(position, -overshoot, static_cast<float>(_count - 1) + overshoot);
}

void CarouselMotion::SetPosition(float position) {
    _rawPos.Set(position);
    SetScrollPos(position);
    // An item is selected if it is less than this many items away from the middle.
    constexpr float SelectionDistance = 0.3f;
    float current = NormalizePosition(position);
    int closestIndex = _count > 0 ? static_cast<int>(std::nearbyint(current)) : -1;
    // At 4.8 of 5 items the nearest index is 5, which is item 0 again, 0.2 away and so selected.
    if (closestIndex == _count) closestIndex = 0;
    bool isSelected =
        closestIndex >= 0 && closestIndex < _count &&
        std::abs(GetSignedDistance(current, static_cast<float>(closestIndex))) < SelectionDistance;
    _selectedIndex.Set(isSelected ? closestIndex : -1);
}

void CarouselMotion::Step(float direction) {
    constexpr float MinStep = 0.1f;
    _smoothTime = _buttonSmoothTime;
    // Counts from the target, not the position, so quick presses add up: 2 becomes ceil(2.1) = 3,
    // then 4, even during the glide. Without MinStep, ceil(2) would stay 2.
    _targetPos =
        ClampToEnds(direction > 0 ? std::ceil(_targetPos + MinStep) : std::floor(_targetPos - MinStep), 0);
}

bool CarouselMotion::OnTouchBegan() {
    if (!CanScroll.Value() || _count == 0) return false;
    constexpr float Slow = 0.05f;
    // A touch that stops a moving carousel doesn't press anything on it.
    bool wasMoving = std::abs(_velocity.Value()) > Slow;
    _isFingerDown = true;
    // Clears what an earlier drag left, so that no movement or speed carries over.
    _pendingDrag = 0;
    _restSeconds = 0;
    _velocity.Set(0);
    _controlMode.Set(ControlModeEnum::Drag);
    return wasMoving;
}

void CarouselMotion::OnDragBegan(const PointerEvent& event) { OnDragged(event); }

void CarouselMotion::OnDragged(const PointerEvent& event) {
    // The mode check drops the movement of a touch that OnTouchBegan didn't accept. The rest adds
    // up until the next frame.
    if (CanScroll.Value() && _controlMode.Value() == ControlModeEnum::Drag)
        _pendingDrag += CalculateDragValue(event);
}

void CarouselMotion::OnDragEnded(const PointerEvent&) { _isFingerDown = false; }

void CarouselMotion::OnFrame() {
    float seconds = Clocks::Current().Delta(TimeKind::Real);
    // The velocity below is divided by time, so a frame without any is skipped.
    if (_count == 0 || seconds <= 0) return;
    float previousPosition = _rawPos.Value();
    switch (_controlMode.Value()) {
        case ControlModeEnum::Drag: {
            // Subtracted, because dragging to the right brings in earlier items. The exchange
            // empties the sum, so no movement is applied twice.
            if (_pendingDrag != 0)
                SetPosition(
                    ClampToEnds(previousPosition - std::exchange(_pendingDrag, 0), NonWrappingOvershoot));
            // If the finger rests before it lifts, the carousel isn't flung. The rest must last longer than a
            // frame, because most fingers don't move in the frame in which they lift.
            constexpr float MaxRestSeconds = 0.1f;
            // Velocity is averaged since the last movement: 0.1 items after one still and one
            // moving frame of 0.02 seconds each give 2.5 items per second. A still frame keeps the
            // old velocity until the rest exceeds the limit, and then it becomes 0.
            _restSeconds += seconds;
            float velocity = (_rawPos.Value() - previousPosition) / _restSeconds;
            if (velocity != 0 || _restSeconds > MaxRestSeconds)
                _velocity.Set(std::clamp(velocity, -_maxScrollVelocity, _maxScrollVelocity));
            if (velocity != 0) _restSeconds = 0;
            // `OnDragEnded` isn't called for a touch that never became a drag.
            if (!_isFingerDown || GetWorld().System<InputState>().Touches().empty())
                _controlMode.Set(ControlModeEnum::Inertia);
            break;
        }
        case ControlModeEnum::Inertia:
            UpdateInertialMotion(seconds);
            break;
        case ControlModeEnum::Discrete: {
            // Both must hold, as a glide can cross its target while still moving.
            if (previousPosition == _targetPos && _velocity.Value() == 0) break;
            float velocity = _velocity.Value();
            SetPosition(SmoothDamp(previousPosition, _targetPos, velocity, _smoothTime, seconds));
            _velocity.Set(velocity);
            break;
        }
    }
}

void CarouselMotion::UpdateInertialMotion(float seconds) {
    float velocity = _velocity.Value(), speedLoss = seconds * _deceleration;
    // Slows down without reversing: with a loss of 0.02, a velocity of 0.5 becomes 0.48, and 0.01
    // becomes 0.
    velocity = std::abs(velocity) < speedLoss ? 0 : velocity - std::copysign(speedLoss, velocity);
    float unclampedPosition = _rawPos.Value() + seconds * velocity,
          position = ClampToEnds(unclampedPosition, NonWrappingOvershoot);
    // Stopped by the overshoot limit, so no outward speed carries into the glide back.
    if (position != unclampedPosition) velocity = 0;
    SetPosition(position);
    _velocity.Set(velocity);

    // By default, at position 2.4 and velocity 1 the shift is 0.2, so the target is 3 although 2
    // is nearer.
    float shift = std::clamp(velocity * _roundingShiftByVelocity, -_maxRoundingShift, _maxRoundingShift);
    _targetPos = ClampToEnds(std::nearbyint(position + shift), 0);
    // A target exactly at the position counts as behind. By default, gliding ahead may begin below
    // 0.3 items per second, but turning back waits until the carousel has almost stopped.
    bool isForward = (_targetPos - position) * velocity > 0;
    if (std::abs(velocity) >= (isForward ? _forwardVelLockingThreshold : _backVelLockingThreshold)) return;
    // The velocity is kept, so the glide continues at the speed that coasting left.
    _smoothTime = _inertiaSmoothTime;
    _controlMode.Set(ControlModeEnum::Discrete);
}

}  // namespace Quarro
