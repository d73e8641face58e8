/*
 * Shows whether a toggle is on by the color of its background. The icon, if there is one, has the
 * active color in both states.
 */
#include "game/editors/toggles/ColorToggle.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiGraphic.h"
#include "engine/ui/UiImage.h"

namespace Quarro {

REGISTER_COMPONENT(ColorToggle, Button);

void ColorToggle::Describe(Description<ColorToggle>& fields) {
    fields.Include<ToggleButton>()
        .Add("ActiveColor", &ColorToggle::_activeColor)
        .Add("InactiveColor", &ColorToggle::_inactiveColor);
}

void ColorToggle::SetColor(const Engine::Color& color) {
    constexpr float InactiveBrightness = 0.3f;
    _activeColor = color;
    // A red of 1 becomes 0.3. Alpha isn't scaled but set to 1. The new colors are applied at the
    // next `ShowState`.
    _inactiveColor = {color.R * InactiveBrightness, color.G * InactiveBrightness,
                      color.B * InactiveBrightness, 1};
}

void ColorToggle::ShowState(bool isOn) {
    ToggleButton::ShowState(isOn);
    Background().Color = isOn ? _activeColor : _inactiveColor;
    if (Icon()) Icon()->Color = _activeColor;
}

}  // namespace Quarro
