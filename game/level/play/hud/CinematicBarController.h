#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Engine {
class CanvasGroup;
}

namespace Quarro {

class InputModel;

// While nobody can steer Pelko, bars slide in from above and below as in a film, and the windows of the level
// fade out.
class CinematicBarController : public ComponentOf<CinematicBarController, UiElement> {
public:
    static void Describe(Description<CinematicBarController>& fields);
    void Construct(InputModel& input);

    void SetUiState(bool isVisible, bool isImmediate = false);

private:
    // 0: the bars are out of view, and the level's windows visible. 1: the bars are fully in view, and the
    // windows invisible.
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
