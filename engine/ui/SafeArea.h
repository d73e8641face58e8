#pragma once

#include "engine/ui/UiElement.h"

namespace Engine {

// Keeps its object's rectangle to the part of the canvas that no notch, corner or edge of a TV hides. Its
// parent fills the canvas.
class SafeArea : public ComponentOf<SafeArea, UiElement> {
public:
    void OnEnabled() override;
    void OnParentChanged() override;

private:
    void Fit();
};

}  // namespace Engine
