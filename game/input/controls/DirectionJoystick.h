#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Property.h"
#include "engine/ui/UiImage.h"
#include "game/app/values/DirectionEnum.h"
#include "game/input/touch/FingerFilters.h"

#include <array>

namespace Quarro {

class CScreenTouch;
enum class SensitivityEnum;

// An on-screen stick. It appears where a thumb starts to drag within this element's area, and follows the
// thumb.
class DirectionJoystick : public ComponentOf<DirectionJoystick, UiElement> {
public:
    // How far a thumb must push the stick to give a direction, as a fraction of `JoystickSize`.
    static constexpr float HighSensitiveThreshold = 0.05f;
    static constexpr float MediumSensitiveThreshold = 0.2f;
    static constexpr float LowSensitiveThreshold = 0.8f;
    // The stick's radius, in canvas units.
    static constexpr float JoystickSize = 120;

    static void Describe(Description<DirectionJoystick>& fields);
    void Configure(CScreenTouch& touch, const Property<SensitivityEnum>& horizontalSense,
                   const Property<SensitivityEnum>& verticalSense);

    ReadOnlyProperty<DirectionEnum> Direction() const { return _direction; }
    ReadOnlyProperty<Vector2> Raw() const { return _raw; }

    void OnDisabled() override { Release(); }

private:
    void Drag(const DragEvent& drag);
    // Keeps the stick near the thumb and within the area.
    void MoveStick();
    void UpdateDirection();
    void Release();
    void ShowDirection(DirectionEnum direction);

    Ref<UiRect> _joystickCanvas;
    Ref<UiImage> _left, _right, _up, _down;

    const Property<SensitivityEnum>* _horizontalSensitivity = nullptr;
    const Property<SensitivityEnum>* _verticalSensitivity = nullptr;
    BindDragFingerFilter _fingerFilter{[this](const DragEvent& drag) { return IsInArea(drag.Cur); }};
    bool IsInArea(Vector2 screenPoint) const;
    bool _dragging = false;
    // The positions of the stick's centre and of the thumb, in this element's own coordinates.
    Vector2 _originPoint;
    Vector2 _touchPosition;
    Property<DirectionEnum> _direction{DirectionEnum::None};
    Property<Vector2> _raw;
    std::array<Tween, 4> _fadeTweens;
};

}  // namespace Quarro
