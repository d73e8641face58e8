#pragma once

#include "engine/ui/UiElement.h"

namespace Engine {

// Fades its object and all below it as one, and can shut them off from players.
class CanvasGroup : public ComponentOf<CanvasGroup, UiElement> {
public:
    static void Describe(Description<CanvasGroup>& fields);

    float Alpha = 1;
    // Off: buttons and the like below show that they can't be used.
    bool Interactable = true;
    // Off: fingers and pointers go through all of it.
    bool CatchesPointer = true;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void TellCanvasesBelow();
};

}  // namespace Engine
