#pragma once

#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

class UiCanvas;

// Keeps a canvas of a window's just above that window, and hides it with the window.
class TopUiElement : public ComponentOf<TopUiElement, UiElement> {
public:
    static void Describe(Description<TopUiElement>& fields);
    void OnStarted() override;

private:
    // None: the nearest window above.
    Ref<UiCanvas> _window;
    // None: the one on this object.
    Ref<Canvas> _selfCanvas;
};

}  // namespace Quarro
