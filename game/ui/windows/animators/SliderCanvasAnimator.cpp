/*
 * Slides the content between two stored positions and fades it during part of the slide. The same
 * code animates either the pivot or the anchored position, as `SlidePosition` and
 * `SetSlidePosition` hide the difference. Both `PlayOpen` and `PlayClose` kill the running slide
 * before they start or skip their own, and the end of the sequence sets the final stage.
 */
#include "game/ui/windows/animators/SliderCanvasAnimator.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiTweens.h"

namespace Quarro {

REGISTER_COMPONENT(SliderCanvasAnimator);

static constexpr double FadeSeconds = SliderCanvasAnimator::SlideDuration / 3;

void SliderCanvasAnimator::Describe(Description<SliderCanvasAnimator>& fields) {
    fields.Include<CanvasAnimatorBase>()
        .Add("AnimationType", &SliderCanvasAnimator::_animationType)
        .Add("SlideDirection", &SliderCanvasAnimator::_slideDirection)
        .Require("WindowContent", &SliderCanvasAnimator::_windowContent)
        .Require("CanvasGroup", &SliderCanvasAnimator::_canvasGroup);
}

Vector2 SliderCanvasAnimator::SlidePosition() const {
    return _animationType == AnimaitonTypeEnum::Pivot ? _windowContent->Pivot()
                                                      : _windowContent->AnchoredPosition();
}

void SliderCanvasAnimator::SetSlidePosition(Vector2 position) {
    if (_animationType == AnimaitonTypeEnum::Pivot) {
        _windowContent->SetPivot(position);
    } else {
        _windowContent->SetAnchoredPosition(position);
    }
}

void SliderCanvasAnimator::StorePositionsOnce() {
    // Later calls may come when the content is away from its open position, so the first reading
    // must be kept.
    if (_openPosition) return;
    _openPosition = SlidePosition();
    // Raising the pivot moves the content the opposite way, hence the opposite signs. With
    // direction (1, 0), an open pivot of x = 0.5 gives a closed one of 1.5, which is one width to
    // the left. For `Position`, direction (300, 0) turns an open x of 0 into -300.
    _closedPosition = _animationType == AnimaitonTypeEnum::Pivot ? *_openPosition + _slideDirection
                                                                 : *_openPosition - _slideDirection;
}

void SliderCanvasAnimator::PlayOpen(bool skipAnimation) {
    Contract().State.Set(CanvasStage::Opening);
    _slideTween.Kill();
    StorePositionsOnce();
    if (skipAnimation) {
        _canvasGroup->Alpha = 1;
        SetSlidePosition(*_openPosition);
        Contract().State.Set(CanvasStage::Opened);
    } else {
        Play(_closedPosition, *_openPosition, Ease::OutBack, 1, 0, CanvasStage::Opened);
    }
}

void SliderCanvasAnimator::PlayClose(bool skipAnimation) {
    Contract().State.Set(CanvasStage::Closing);
    _slideTween.Kill();
    if (skipAnimation) {
        // Keep the window opaque: it should only fade in if it has faded out before.
        _canvasGroup->Alpha = 1;
        Contract().State.Set(CanvasStage::Closed);
    } else {
        StorePositionsOnce();
        // The fade starts at 0.4 - 0.133 = 0.267 seconds, so that it ends together with the slide.
        Play(*_openPosition, _closedPosition, Ease::InBack, 0, SlideDuration - FadeSeconds,
             CanvasStage::Closed);
    }
}

void SliderCanvasAnimator::Play(Vector2 from, Vector2 to, Ease ease, float endAlpha, double fadeStartSeconds,
                                CanvasStage endStage) {
    // If the previous slide was cut short, the content jumps to the start of this one.
    SetSlidePosition(from);
    Sequence slide;
    slide
        .Append(AnimateFrom(from, to, SlideDuration, [this](Vector2 position) { SetSlidePosition(position); })
                    .Eased(ease))
        .Insert(fadeStartSeconds, FadeTo(*_canvasGroup, endAlpha, FadeSeconds));
    _slideTween = std::move(slide).OnEnd([this, endStage] { Contract().State.Set(endStage); });
}

}  // namespace Quarro
