#pragma once

#include "engine/base/Color.h"
#include "game/editors/toggles/ToggleButton.h"

namespace Quarro {

// A toggle with its own colour, darker while it is off. The icon on it always keeps the full colour.
class ColorToggle : public ComponentOf<ColorToggle, ToggleButton> {
public:
    static void Describe(Description<ColorToggle>& fields);

    Engine::Color Color() const { return _activeColor; }
    // Call this before `Bind`: the colour is only applied when the state is next shown.
    void SetColor(const Engine::Color& color);

protected:
    void ShowState(bool isOn) override;

private:
    Engine::Color _activeColor;
    Engine::Color _inactiveColor;
};

}  // namespace Quarro
