/*
 * Turns one thumb on the pad into raw pushes, a main direction and pressed arrows. TouchDown, Drag
 * and SetAcceptingTouches choose the finger and hand its point to Steer; Steer and Release store
 * the position, and UpdateDirection derives the output from it, so it also runs when a sensitivity
 * or the available arrows change. At most one finger is active. Fingers that come down while the
 * pad ignores touches wait in _waitingFingers. OnStarted must have measured the pad before the
 * pushes are to scale.
 */
#include "game/input/controls/DirectionPad.h"

#include "engine/scene/RegisterComponent.h"
#include "game/input/InputModel.h"
#include "game/input/controls/ControlButtonView.h"
#include "game/input/controls/ThumbControls.h"
#include "game/input/touch/CScreenTouch.h"

#include <algorithm>
#include <cmath>
#include <ranges>
#include <utility>

namespace Quarro {

REGISTER_COMPONENT(DirectionPad, UiRect);

static constexpr PushThresholds PadThresholds{DirectionPad::LowSensitiveThreshold,
                                              DirectionPad::MediumSensitiveThreshold,
                                              DirectionPad::HighSensitiveThreshold};

void DirectionPad::Describe(Description<DirectionPad>& fields) {
    fields.Add("RadiusOffset", &DirectionPad::_radiusOffset)
        .Require("LeftButton", &DirectionPad::_leftButton)
        .Require("RightButton", &DirectionPad::_rightButton)
        .Require("UpButton", &DirectionPad::_upButton)
        .Require("DownButton", &DirectionPad::_downButton);
}

std::array<DirectionPad::Arrow, 4> DirectionPad::Arrows() {
    return {{{DirectionEnum::Left, _leftButton},
             {DirectionEnum::Right, _rightButton},
             {DirectionEnum::Up, _upButton},
             {DirectionEnum::Down, _downButton}}};
}

void DirectionPad::OnStarted() {
    for (const Arrow& arrow : Arrows()) {
        UiRect& rect = arrow.View->Area();
        bool isHorizontal = Contains(DirectionEnum::Left | DirectionEnum::Right, arrow.Direction);
        float halfSize = (isHorizontal ? rect.Size().X : rect.Size().Y) / 2;
        // The radius reaches to the outer edge of the farthest arrow: an arrow 150 from the middle
        // and 100 wide gives 150 + 50 = 200. It starts at 1, so it is never zero when
        // UpdateDirection divides by it.
        _padRadius = std::max(_padRadius, rect.AnchoredPosition().Length() + halfSize);
    }
}

void DirectionPad::Configure(CScreenTouch& touch, const Property<SensitivityEnum>& horizontalSense,
                             const Property<SensitivityEnum>& verticalSense) {
    _horizontalSensitivity = &horizontalSense;
    _verticalSensitivity = &verticalSense;
    // Both pointers are set by now because UpdateDirection reads both. Running it on a change lets
    // a resting thumb press or release an arrow without moving.
    horizontalSense.Subscribe([this] { UpdateDirection(); }).AddTo(UntilDestroyed);
    verticalSense.Subscribe([this] { UpdateDirection(); }).AddTo(UntilDestroyed);
    touch.PointerDown.Subscribe([this](const ScreenTouch& screenTouch) { TouchDown(screenTouch); })
        .AddTo(UntilDestroyed);
    touch.FingerDrag.Subscribe([this](const DragEvent& drag) { Drag(drag); }).AddTo(UntilDestroyed);
    touch.PointerUp
        .Subscribe([this](const ScreenTouch& screenTouch) {
            std::erase_if(_waitingFingers, [&](const ScreenTouch& waitingTouch) {
                return waitingTouch.Finger == screenTouch.Finger;
            });
            if (screenTouch.Finger == _activeFinger) Release();
        })
        .AddTo(UntilDestroyed);
}

void DirectionPad::SetAvailable(DirectionEnum directions) {
    _availableArrows = directions;
    for (const Arrow& arrow : Arrows()) arrow.View->SetAvailable(Contains(directions, arrow.Direction));
    UpdateDirection();
}

void DirectionPad::SetHighlighted(DirectionEnum directions) {
    for (const Arrow& arrow : Arrows()) arrow.View->SetHighlighted(Contains(directions, arrow.Direction));
}

void DirectionPad::SetAcceptingTouches(bool isAccepting) {
    if (isAccepting == std::exchange(_isAcceptingTouches, isAccepting)) return;
    if (isAccepting) {
        const std::vector<ScreenTouch> waitingFingers = std::exchange(_waitingFingers, {});
        // Steer leaves _activeFinger at None if the point is too far out, so the loop goes on to
        // the next older finger. No press is reported here, because _initialArrow stays None.
        for (const ScreenTouch& touch : waitingFingers | std::views::reverse)
            if (_activeFinger == TouchFingerEnum::None) Steer(touch.Finger, touch.Screen);
    } else {
        // Has to come before Release, which forgets the finger.
        if (_activeFinger != TouchFingerEnum::None)
            _waitingFingers.push_back({.Finger = _activeFinger, .Screen = _lastScreenPoint});
        Release();
    }
}

void DirectionPad::TouchDown(const ScreenTouch& touch) {
    if (!_isAcceptingTouches) {
        _waitingFingers.push_back(touch);
    } else if (_activeFinger == TouchFingerEnum::None) {
        Steer(touch.Finger, touch.Screen);
        _initialArrow = _primaryDir.Value();
        // A thumb that lands in the middle or off the pad reports no press, even if it slides on
        // to an arrow later.
        if (_initialArrow != DirectionEnum::None) _presses.Next({_initialArrow});
    }
}

void DirectionPad::Drag(const DragEvent& drag) {
    for (ScreenTouch& waitingTouch : _waitingFingers)
        if (waitingTouch.Finger == drag.Finger) waitingTouch.Screen = drag.Cur;
    // Without an active finger only the start of a drag counts, so a thumb that slid off the pad
    // and was released doesn't take hold again when it slides back.
    bool isSteering = _activeFinger == TouchFingerEnum::None ? drag.Phase == DragPhaseEnum::Start
                                                             : drag.Finger == _activeFinger;
    if (!_isAcceptingTouches || !isSteering) return;
    Steer(drag.Finger, drag.Cur);
    DirectionEnum arrow = _primaryDir.Value();
    if (_initialArrow == DirectionEnum::None || arrow == DirectionEnum::None || arrow == _initialArrow)
        return;
    // Down on Left and over to Up cancels Left once; clearing _initialArrow silences later slides.
    // Moving into the middle keeps it, so the press can still be cancelled from there.
    _presses.Next({.Direction = std::exchange(_initialArrow, DirectionEnum::None), .IsCancellation = true});
}

void DirectionPad::Steer(TouchFingerEnum finger, Vector2 screenPoint) {
    Vector2 point = ScreenToElement(*this, screenPoint);
    if (point.Length() >= _padRadius + _radiusOffset) return Release();
    _activeFinger = finger;
    _lastScreenPoint = screenPoint;
    _position = point;
    UpdateDirection();
}

void DirectionPad::Release() {
    _activeFinger = TouchFingerEnum::None;
    _initialArrow = DirectionEnum::None;
    _position = {};
    UpdateDirection();
}

void DirectionPad::UpdateDirection() {
    // SetAvailable can be called before Configure, when there is no sensitivity to read yet.
    if (!_horizontalSensitivity) return;
    // Returns how far the thumb pushes along one axis, from -1 to 1. 0 if that isn't far enough, or if the
    // arrow on that side isn't available.
    auto push = [this](float position, SensitivityEnum sensitivity, DirectionEnum negativeArrow,
                       DirectionEnum positiveArrow) {
        // A thumb may steer from outside the radius, where for example 250 / 200 = 1.25 is cut to
        // 1.
        float fraction = std::clamp(position / _padRadius, -1.0f, 1.0f);
        bool isFarEnough = std::abs(fraction) > PadThresholds.ForSensitivity(sensitivity);
        return isFarEnough && Contains(_availableArrows, fraction < 0 ? negativeArrow : positiveArrow)
                   ? fraction
                   : 0;
    };
    // With a radius of 200 and medium sensitivity, (120, -80) gives (0.6, -0.4): Right and Down
    // light up, and Right is the direction. If Right isn't available, X becomes 0 and Down takes
    // over.
    Vector2 raw{push(_position.X, _horizontalSensitivity->Value(), DirectionEnum::Left, DirectionEnum::Right),
                push(_position.Y, _verticalSensitivity->Value(), DirectionEnum::Down, DirectionEnum::Up)};
    DirectionEnum horizontal = raw.X < 0   ? DirectionEnum::Left
                               : raw.X > 0 ? DirectionEnum::Right
                                           : DirectionEnum::None;
    DirectionEnum vertical = raw.Y < 0   ? DirectionEnum::Down
                             : raw.Y > 0 ? DirectionEnum::Up
                                         : DirectionEnum::None;
    // Set before `_raw`, whose subscribers read both.
    _primaryDir.Set(std::abs(raw.X) > std::abs(raw.Y) ? horizontal : vertical);
    _raw.Set(raw);
    for (const Arrow& arrow : Arrows())
        arrow.View->SetSelected(Contains(horizontal | vertical, arrow.Direction));
}

}  // namespace Quarro
