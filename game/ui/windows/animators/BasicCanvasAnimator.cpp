/*
 * Slides the content vertically while fading it, with one tween for each. `PlayOpen` and
 * `PlayClose` set the first stage and pass the target to `Play`, whose move tween sets the final
 * stage when it ends.
 */
#include "game/ui/windows/animators/BasicCanvasAnimator.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiTweens.h"

namespace Quarro {

REGISTER_COMPONENT(BasicCanvasAnimator);

static constexpr Vector2 SlideOffset{0, 60};
static constexpr double SlideSeconds = 0.2;

void BasicCanvasAnimator::Describe(Description<BasicCanvasAnimator>& fields) {
    fields.Include<CanvasAnimatorBase>()
        .Require("WindowContent", &BasicCanvasAnimator::_windowContent)
        .Require("CanvasGroup", &BasicCanvasAnimator::_canvasGroup);
}

void BasicCanvasAnimator::PlayOpen(bool skipAnimation) {
    Contract().State.Set(CanvasStage::Opening);
    // Read only once: later the content may be in mid-slide or at its closed position, and the
    // window would drift with each opening.
    if (!_openPosition) _openPosition = _windowContent->AnchoredPosition();
    if (skipAnimation) {
        // A tween still running would overwrite the values set below.
        _moveTween.Kill();
        _fadeTween.Kill();
        _windowContent->SetAnchoredPosition(*_openPosition);
        _canvasGroup->Alpha = 1;
        Contract().State.Set(CanvasStage::Opened);
        return;
    }
    _windowContent->SetAnchoredPosition(*_openPosition + SlideOffset);
    _canvasGroup->Alpha = 0;
    Play(*_openPosition, 1, Ease::OutSine, CanvasStage::Opened);
}

void BasicCanvasAnimator::PlayClose(bool skipAnimation) {
    Contract().State.Set(CanvasStage::Closing);
    if (skipAnimation) {
        Contract().State.Set(CanvasStage::Closed);
        _canvasGroup->Alpha = 0;
        return;
    }
    if (!_openPosition) _openPosition = _windowContent->AnchoredPosition();
    // With an open position of y = 0, the content enters from 60 and leaves towards -60.
    Play(*_openPosition - SlideOffset, 0, Ease::InSine, CanvasStage::Closed);
}

void BasicCanvasAnimator::Play(Vector2 to, float alpha, Ease ease, CanvasStage endStage) {
    _fadeTween = FadeTo(*_canvasGroup, alpha, SlideSeconds);
    // Only the move reports the end. The fade lasts just as long, so one callback is enough.
    _moveTween = MoveTo(*_windowContent, to, SlideSeconds).Eased(ease).OnEnd([this, endStage] {
        Contract().State.Set(endStage);
    });
}

}  // namespace Quarro
