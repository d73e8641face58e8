#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

class UiCanvas;

// Keeps a window's additional canvas right in front of that window, and hides it with the window.
class TopUiElement : public ComponentOf<TopUiElement, UiElement> {
public:
    static void Describe(Description<TopUiElement>& fields);
    void OnStarted() override;

private:
    // Defaults to the nearest window among its parents.
    Ref<UiCanvas> _window;
    // Defaults to the canvas on this object.
    Ref<Canvas> _selfCanvas;
};

}  // namespace Quarro
