/*
 * Turns the drag of a finger into a direction and a raw push vector. Configure subscribes to the
 * touches; drags that pass the filter reach Drag, which moves the stick and then works out the
 * push from where the stick ended up. Release puts everything back to neutral, at the end of a
 * drag as well as when the element is disabled.
 */
#include "game/input/controls/DirectionJoystick.h"

#include "engine/scene/RegisterComponent.h"
#include "game/input/controls/ThumbControls.h"
#include "game/input/touch/CScreenTouch.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(DirectionJoystick, UiRect);

// The order is low, medium, high sensitivity. Low needs a push of more than 0.8 * 120 = 96 units,
// medium 24 and high 6.
static constexpr PushThresholds JoystickThresholds{DirectionJoystick::LowSensitiveThreshold,
                                                   DirectionJoystick::MediumSensitiveThreshold,
                                                   DirectionJoystick::HighSensitiveThreshold};

void DirectionJoystick::Describe(Description<DirectionJoystick>& fields) {
    fields.Require("JoystickCanvas", &DirectionJoystick::_joystickCanvas)
        .Require("Left", &DirectionJoystick::_left)
        .Require("Right", &DirectionJoystick::_right)
        .Require("Up", &DirectionJoystick::_up)
        .Require("Down", &DirectionJoystick::_down);
}

void DirectionJoystick::Configure(CScreenTouch& touch, const Property<SensitivityEnum>& horizontalSense,
                                  const Property<SensitivityEnum>& verticalSense) {
    _horizontalSensitivity = &horizontalSense;
    _verticalSensitivity = &verticalSense;
    touch.FingerDrag
        .Subscribe([this](const DragEvent& drag) {
            if (_fingerFilter.Filter(drag)) Drag(drag);
        })
        .AddTo(UntilDestroyed);
    _direction.Subscribe([this](DirectionEnum direction) { ShowDirection(direction); }).AddTo(UntilDestroyed);
    Release();
}

bool DirectionJoystick::IsInArea(Vector2 screenPoint) const {
    return IsActive() && Area().LocalBounds().Contains(ScreenToElement(*this, screenPoint));
}

void DirectionJoystick::Drag(const DragEvent& drag) {
    if (drag.Phase == DragPhaseEnum::End) return Release();
    _touchPosition = ScreenToElement(*this, drag.Cur);
    if (drag.Phase == DragPhaseEnum::Start) {
        _dragging = true;
        _originPoint = _touchPosition;
        _joystickCanvas->Object().SetActive(true);
    }
    // Release can also come from OnDisabled in the middle of a drag. The rest of that drag is then
    // ignored until another Start.
    if (!_dragging) return;
    MoveStick();
    UpdateDirection();
}

void DirectionJoystick::MoveStick() {
    Vector2 toOrigin = _originPoint - _touchPosition;
    // Pulls the stick along behind the thumb. With the origin at 0 and the thumb 200 to the right,
    // the origin moves to 200 - 120 = 80, so the push is a full 1.
    if (toOrigin.Length() > JoystickSize)
        _originPoint = _touchPosition + toOrigin.Normalized() * JoystickSize;
    Rect area = Area().LocalBounds();
    Vector2 halfSize = _joystickCanvas->Size() / 2;
    auto clamp = [](float value, float min, float max) {
        // An area smaller than the stick makes min greater than max, for which std::clamp is
        // undefined.
        return min < max ? std::clamp(value, min, max) : min;
    };
    _originPoint = {clamp(_originPoint.X, area.X + halfSize.X, area.Max().X - halfSize.X),
                    clamp(_originPoint.Y, area.Y + halfSize.Y, area.Max().Y - halfSize.Y)};
    _joystickCanvas->Object().SetLocalPosition({_originPoint.X, _originPoint.Y, 0});
}

void DirectionJoystick::UpdateDirection() {
    Vector2 push = (_touchPosition - _originPoint) / JoystickSize;
    // Each axis is cut off by its own threshold before the two are compared. With a push of (0.5,
    // 0.6), medium horizontal and low vertical sensitivity, Y is dropped and the direction is
    // Right.
    Vector2 raw{
        std::abs(push.X) > JoystickThresholds.ForSensitivity(_horizontalSensitivity->Value()) ? push.X : 0,
        std::abs(push.Y) > JoystickThresholds.ForSensitivity(_verticalSensitivity->Value()) ? push.Y : 0};
    DirectionEnum direction = DirectionEnum::None;
    if (std::abs(raw.X) > std::abs(raw.Y)) {
        direction = raw.X > 0 ? DirectionEnum::Right : DirectionEnum::Left;
    } else if (raw.Y != 0) {
        direction = raw.Y > 0 ? DirectionEnum::Up : DirectionEnum::Down;
    }
    _direction.Set(direction);
    _raw.Set(raw);
}

void DirectionJoystick::Release() {
    _dragging = false;
    _direction.Set(DirectionEnum::None);
    _raw.Set({});
    // OnDisabled also leads here, possibly when the canvas no longer exists.
    if (_joystickCanvas) _joystickCanvas->Object().SetActive(false);
}

void DirectionJoystick::ShowDirection(DirectionEnum direction) {
    constexpr float OtherAlpha = 0.2f;
    constexpr double FadeSeconds = 0.1;
    // None matches no arrow, so all four then fade to 0.2.
    auto show = [&](std::size_t index, UiImage& arrow, DirectionEnum arrowDirection) {
        _fadeTweens[index] = FadeTo(arrow, direction == arrowDirection ? 1 : OtherAlpha, FadeSeconds);
    };
    show(0, *_left, DirectionEnum::Left);
    show(1, *_right, DirectionEnum::Right);
    show(2, *_up, DirectionEnum::Up);
    show(3, *_down, DirectionEnum::Down);
}

}  // namespace Quarro
