#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Engine {
class CanvasGroup;
}

namespace Quarro {

class InputModel;

// While the on-screen controls are hidden, as in most cutscenes, bars slide in from above and below as in a
// film, and the rest of `GameUiWindow` fades out.
class CinematicBarController : public ComponentOf<CinematicBarController, UiElement> {
public:
    static void Describe(Description<CinematicBarController>& fields);
    void Construct(InputModel& input);

    void SetUiState(bool isVisible, bool isImmediate = false);

private:
    // At 0, the bars are out of view, and the rest of the window is visible. At 1, the bars are fully in
    // view, and the rest is invisible.
    void SetTransitionProgress(float progress);

    float _transitionTime = 1;
    Ref<CanvasGroup> _uiCanvasGroup;
    Ref<UiRect> _upperBar;
    Ref<UiRect> _lowerBar;
    // The anchors of the bars' inner edges when they are in view.
    float _upperBarBottom = 1;
    float _lowerBarTop = 0;
    float _transitionProgress = 0;
    Tween _transition;
};

}  // namespace Quarro
