/*
 * Moves a carousel through three modes, with the position measured in items. OnHeld starts Drag,
 * pointer events only collect movement, and OnFrame applies it. Once the finger is gone, Inertia
 * slows the carousel down until it locks on a target, and Discrete eases it there. Buttons change
 * only the target. Each new position goes through SetPosition, which updates the layout before the
 * selected index.
 */
#include "game/ui/carousel/ScrollMotion.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/data/Describe.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/input/InputState.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

void ScrollMotion::Describe(Description<ScrollMotion>& fields) {
    fields.Add("MaxScrollVelocity", &ScrollMotion::_maxScrollVelocity)
        .Add("Deceleration", &ScrollMotion::_deceleration)
        .Add("ButtonSmoothTime", &ScrollMotion::_buttonSmoothTime)
        .Add("InertiaSmoothTime", &ScrollMotion::_inertiaSmoothTime)
        .Add("ForwardVelLockingThreshold", &ScrollMotion::_forwardVelLockingThreshold)
        .Add("BackVelLockingThreshold", &ScrollMotion::_backVelLockingThreshold)
        .Add("RoundingShiftByVelocity", &ScrollMotion::_roundingShiftByVelocity)
        .Add("MaxRoundingShift", &ScrollMotion::_maxRoundingShift);
}

void ScrollMotion::AfterRead(const Json&) {
    for (float* value : {&_maxScrollVelocity, &_deceleration, &_buttonSmoothTime, &_inertiaSmoothTime,
                         &_forwardVelLockingThreshold, &_backVelLockingThreshold, &_roundingShiftByVelocity})
        *value = std::max(0.0f, *value);
    // Half an item is enough to settle on the next item, but not to skip it: a position of 2.1
    // shifted by 0.5 rounds to 3.
    _maxRoundingShift = std::clamp(_maxRoundingShift, 0.0f, 0.5f);
}

static ReadOnlyProperty<bool> IsResting(const Property<bool>& canScroll,
                                        const Property<ControlModeEnum>& mode) {
    // Discrete also covers the time when the carousel is still easing to its target, so the
    // buttons work then too.
    return CombineLatest(canScroll, mode) |
           Select([](bool can, ControlModeEnum now) { return can && now == ControlModeEnum::Discrete; }) |
           ToProperty(false);
}

ScrollMotion::ScrollMotion()
    : ShowNext(IsResting(CanScroll, _controlMode)),
      ShowPrev(IsResting(CanScroll, _controlMode)),
      _isLockedOnValue(_controlMode |
                       Select([](ControlModeEnum mode) { return mode == ControlModeEnum::Discrete; }) |
                       ToProperty(true)) {
    Takes = TakesPress | TakesDragX;
    ShowNext.Subscribe([this] { Step(1); }).AddTo(UntilDestroyed);
    ShowPrev.Subscribe([this] { Step(-1); }).AddTo(UntilDestroyed);
}

// The count must be set before SetPosition, which uses it to find the selected item. Making the
// target equal to the position gives a carousel at rest nothing to ease towards.
void ScrollMotion::Begin(int count, int initialIndex) {
    _count = count;
    _targetPos = static_cast<float>(initialIndex);
    SetPosition(_targetPos);
}

SceneObject& ScrollMotion::ViewParent(int index, SceneObject& within) {
    // The index must not be negative, as the cast would turn it into a huge size.
    auto place = static_cast<std::size_t>(index);
    if (_viewParents.size() <= place) _viewParents.resize(place + 1);
    if (!_viewParents[place]) {
        SceneObject& container = within.AddChild("Item" + std::to_string(index) + "Container");
        _viewParents[place] = container.Add<UiRect>();
        // Lays out again, so that the new container is in place at once and not only after the
        // next movement.
        SetScrollPos(_rawPos.Value());
    }
    return _viewParents[place]->Object();
}

// The raw position of a wrapping carousel may run past either end. This brings it back into one
// round: with 5 items, 7 becomes 2 and -1 becomes 4.
float ScrollMotion::NormalizePosition(float position) const {
    if (!CanWrapAround() || _count == 0) return position;
    auto count = static_cast<float>(_count);
    float rest = std::fmod(position, count);
    return rest < 0 ? rest + count : rest;
}

// Takes the shorter way round if the carousel wraps. With 5 items, the way from 4 to 0 is -4,
// which becomes 1. It corrects by one round at most, so both positions must be normalized first.
float ScrollMotion::GetSignedDistance(float from, float to) const {
    float way = to - from;
    if (!CanWrapAround()) return way;
    auto count = static_cast<float>(_count);
    return way > count / 2 ? way - count : way < -count / 2 ? way + count : way;
}

float ScrollMotion::WithinEnds(float position, float overshoot) const {
    if (CanWrapAround() || _count == 0) return position;
    return std::clamp(position, -overshoot, static_cast<float>(_count - 1) + overshoot);
}

void ScrollMotion::SetPosition(float position) {
    _rawPos.Set(position);
    SetScrollPos(position);
    // An item counts as selected only when it is nearly in the middle.
    constexpr float Nearly = 0.3f;
    float there = NormalizePosition(position);
    int closest = _count > 0 ? static_cast<int>(std::nearbyint(there)) : -1;
    // With 5 wrapping items, 4.8 rounds to 5, which is item 0 again. Its distance is then 0.2,
    // near enough to be selected.
    if (closest == _count) closest = 0;
    bool isChosen = closest >= 0 && closest < _count &&
                    std::abs(GetSignedDistance(there, static_cast<float>(closest))) < Nearly;
    _selectedIndex.Set(isChosen ? closest : -1);
}

void ScrollMotion::Step(float by) {
    constexpr float Beyond = 0.1f;
    _smoothTime = _buttonSmoothTime;
    // Steps start from the target, not the current position, so quick presses add up. The extra
    // 0.1 takes a whole target past itself: from 2, ceil(2.1) is 3 and floor(1.9) is 1. A wrapping
    // target isn't normalized, so a step forward from the last item keeps moving forward.
    _targetPos = WithinEnds(by > 0 ? std::ceil(_targetPos + Beyond) : std::floor(_targetPos - Beyond), 0);
}

bool ScrollMotion::OnHeld() {
    if (!CanScroll.Value() || _count == 0) return false;
    constexpr float Slow = 0.05f;
    // A touch that stops a moving carousel doesn't press anything on it.
    bool wasMoving = std::abs(_velocity.Value()) > Slow;
    _isFingerOn = true;
    _dragged = 0;
    _restSeconds = 0;
    _velocity.Set(0);
    _controlMode.Set(ControlModeEnum::Drag);
    return wasMoving;
}

void ScrollMotion::OnDragBegan(const PointerEvent& event) { OnDragged(event); }

// Several events may arrive between two frames. They add up here, and OnFrame applies the sum
// once.
void ScrollMotion::OnDragged(const PointerEvent& event) {
    if (CanScroll.Value() && _controlMode.Value() == ControlModeEnum::Drag)
        _dragged += CalculateDragValue(event);
}

// The mode stays Drag until OnFrame has applied the movement still collected.
void ScrollMotion::OnDragEnded(const PointerEvent&) { _isFingerOn = false; }

void ScrollMotion::OnFrame() {
    float seconds = Clocks::Current().Delta(TimeKind::Real);
    if (_count == 0 || seconds <= 0) return;
    float before = _rawPos.Value();
    switch (_controlMode.Value()) {
        case ControlModeEnum::Drag: {
            if (_dragged != 0)
                SetPosition(WithinEnds(before - std::exchange(_dragged, 0), NonWrappingOvershoot));
            // A finger that stops before it lifts doesn't fling the carousel. No finger moves in the very
            // frame in which it lifts, so only a longer rest counts.
            constexpr float LongestRest = 0.1f;
            // Divides by the time since the last movement, not just by this frame. If 0.2 items of
            // movement follow a frame without any, and both frames take 0.02 seconds, the velocity
            // is 0.2 / 0.04 = 5 items per second. The still frame keeps the old velocity.
            _restSeconds += seconds;
            float velocity = (_rawPos.Value() - before) / _restSeconds;
            if (velocity != 0 || _restSeconds > LongestRest)
                _velocity.Set(std::clamp(velocity, -_maxScrollVelocity, _maxScrollVelocity));
            if (velocity != 0) _restSeconds = 0;
            // Ends the drag even if nobody has reported that the finger is gone.
            if (!_isFingerOn || GetWorld().System<InputState>().Touches().empty())
                _controlMode.Set(ControlModeEnum::Inertia);
            break;
        }
        case ControlModeEnum::Inertia:
            UpdateInertialMotion(seconds);
            break;
        case ControlModeEnum::Discrete: {
            // Both checks are needed: a carousel that crosses its target at speed still has to
            // slow down and come back.
            if (before == _targetPos && _velocity.Value() == 0) break;
            float velocity = _velocity.Value();
            SetPosition(SmoothDamp(before, _targetPos, velocity, _smoothTime, seconds));
            _velocity.Set(velocity);
            break;
        }
    }
}

void ScrollMotion::UpdateInertialMotion(float seconds) {
    float velocity = _velocity.Value(), slower = seconds * _deceleration;
    // Slows down by a fixed amount per second, and stops at 0 instead of reversing. At velocity 3
    // and deceleration 10, a frame of 0.02 seconds leaves 2.8.
    velocity = std::abs(velocity) < slower ? 0 : velocity - std::copysign(slower, velocity);
    float free = _rawPos.Value() + seconds * velocity, position = WithinEnds(free, NonWrappingOvershoot);
    // The carousel ran into the overshoot limit, so the rest of its speed is dropped.
    if (position != free) velocity = 0;
    SetPosition(position);
    _velocity.Set(velocity);

    // Rounds in favor of the direction of travel. At position 2.2 and velocity 2, a factor of 0.2
    // shifts by 0.4, if the maximum allows it, so the target is 3 and not 2.
    float shift = std::clamp(velocity * _roundingShiftByVelocity, -_maxRoundingShift, _maxRoundingShift);
    _targetPos = WithinEnds(std::nearbyint(position + shift), 0);
    // A target behind the carousel means turning back, so it has a threshold of its own. That one
    // also applies at velocity 0.
    bool isForward = (_targetPos - position) * velocity > 0;
    if (std::abs(velocity) >= (isForward ? _forwardVelLockingThreshold : _backVelLockingThreshold)) return;
    _smoothTime = _inertiaSmoothTime;
    _controlMode.Set(ControlModeEnum::Discrete);
}

}  // namespace Quarro
