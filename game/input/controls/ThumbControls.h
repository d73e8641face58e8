#pragma once

#include "engine/ui/Canvas.h"
#include "game/input/InputModel.h"

// Helpers for `DirectionPad`, `DirectionJoystick` and `GesturePanel`.
namespace Quarro {

// Converts a screen point to a UI element's own coordinates, whose origin is the element's pivot. Returns
// (0, 0) if the element isn't on a canvas.
inline Vector2 ScreenToElement(const UiElement& element, Vector2 screenPoint) {
    const Canvas* canvas = element.GetCanvas();
    if (!canvas) return {};
    return element.Object().LocalToWorld().Inverse().TransformPoint(
        canvas->View().ScreenToWorld(screenPoint));
}

// How far a thumb must push for each sensitivity, as a fraction of the control's radius.
struct PushThresholds {
    float Low, Medium, High;

    constexpr float ForSensitivity(SensitivityEnum sensitivity) const {
        return sensitivity == SensitivityEnum::Low    ? Low
               : sensitivity == SensitivityEnum::High ? High
                                                      : Medium;
    }
};

}  // namespace Quarro
