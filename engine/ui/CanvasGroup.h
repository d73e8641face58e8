#pragma once

#include "engine/ui/UiElement.h"

namespace Engine {

// Fades its object and everything below it together, and can make them unusable for players.
class CanvasGroup : public ComponentOf<CanvasGroup, UiElement> {
public:
    static void Describe(Description<CanvasGroup>& fields);

    float Alpha = 1;
    // If false, buttons and the like in the group can't be used, and look disabled.
    bool Interactable = true;
    // If false, fingers and the mouse pass through everything in the group.
    bool CatchesPointer = true;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void InvalidateCanvases();
};

}  // namespace Engine
