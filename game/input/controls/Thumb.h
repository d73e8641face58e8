#pragma once

#include "engine/ui/Canvas.h"
#include "game/input/InputModel.h"

// Shared by the controls for thumbs.
namespace Quarro {

// Converts a screen point to a UI element's own coordinates, which begin at its pivot.
inline Vector2 FromScreen(const UiElement& element, Vector2 screenPoint) {
    const Canvas* canvas = element.OnCanvas();
    if (!canvas) return {};
    return element.Object().ToWorld().Inverse().Point(canvas->View().ScreenToWorld(screenPoint));
}

// How far a thumb must move to count, for each sensitivity.
struct Sensitivities {
    float Low, Medium, High;

    constexpr float Of(SensitivityEnum sensitivity) const {
        return sensitivity == SensitivityEnum::Low    ? Low
               : sensitivity == SensitivityEnum::High ? High
                                                      : Medium;
    }
};

}  // namespace Quarro
