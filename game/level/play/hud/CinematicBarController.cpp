/*
 * Turns the visibility of the controls into one progress value, from which the bars' anchors and
 * the window's opacity and input are all derived. `SetUiState` chooses the goal and animates
 * towards it, and `SetTransitionProgress` applies each step.
 */
#include "game/level/play/hud/CinematicBarController.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "game/input/InputModel.h"

namespace Quarro {

REGISTER_COMPONENT(CinematicBarController);

void CinematicBarController::Describe(Description<CinematicBarController>& fields) {
    fields.Add("TransitionTime", &CinematicBarController::_transitionTime)
        .Require("UiCanvasGroup", &CinematicBarController::_uiCanvasGroup)
        .Require("UpperBar", &CinematicBarController::_upperBar)
        .Require("LowerBar", &CinematicBarController::_lowerBar);
}

void CinematicBarController::Construct(InputModel& input) {
    // These anchors describe the bars in view, so they must be saved before the first `SetUiState`
    // moves them.
    _upperBarBottom = _upperBar->AnchorMin().Y;
    _lowerBarTop = _lowerBar->AnchorMax().Y;
    SetUiState(input.IsControlsVisibleProperty.Value(), true);
    (input.IsControlsVisibleProperty | Skip(1))
        .Subscribe([this](bool isVisible) { SetUiState(isVisible); })
        .AddTo(UntilDestroyed);
}

void CinematicBarController::SetUiState(bool isVisible, bool isImmediate) {
    float goal = isVisible ? 0 : 1;
    // Bars that reverse halfway have less far to go, so they take less time.
    float seconds = isImmediate ? 0 : _transitionTime * std::abs(goal - _transitionProgress);
    _transition.Kill();
    // Also taken when the bars are already at their goal.
    if (seconds <= 0) return SetTransitionProgress(goal);
    _transition =
        AnimateFrom(_transitionProgress, goal, seconds, [this](float p) { SetTransitionProgress(p); })
            .Eased(isVisible ? Ease::InCubic : Ease::OutCubic)
            .BoundTo(*this);
}

void CinematicBarController::SetTransitionProgress(float progress) {
    _transitionProgress = progress;
    _upperBar->Object().SetActive(progress > 0);
    _lowerBar->Object().SetActive(progress > 0);
    // The window takes input again only once the bars are fully gone.
    _uiCanvasGroup->CatchesPointer = _uiCanvasGroup->Interactable = progress <= 0;
    _uiCanvasGroup->Alpha = 1 - progress;
    // With a saved edge of 0.9, the bar's lower edge is at 1 for progress 0, 0.95 for 0.5 and 0.9
    // for 1.
    _upperBar->SetAnchors({0, 1 - (1 - _upperBarBottom) * progress}, _upperBar->AnchorMax());
    _lowerBar->SetAnchors(_lowerBar->AnchorMin(), {1, _lowerBarTop * progress});
}

}  // namespace Quarro
