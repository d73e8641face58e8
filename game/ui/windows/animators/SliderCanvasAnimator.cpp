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

Vector2 SliderCanvasAnimator::Place() const {
    return _animationType == AnimaitonTypeEnum::Pivot ? _windowContent->Pivot()
                                                      : _windowContent->AnchoredPosition();
}

void SliderCanvasAnimator::SetPlace(Vector2 place) {
    if (_animationType == AnimaitonTypeEnum::Pivot) {
        _windowContent->SetPivot(place);
    } else {
        _windowContent->SetAnchoredPosition(place);
    }
}

void SliderCanvasAnimator::FindPlaces() {
    if (_shown) return;
    _shown = Place();
    _hidden =
        _animationType == AnimaitonTypeEnum::Pivot ? *_shown + _slideDirection : *_shown - _slideDirection;
}

void SliderCanvasAnimator::PlayOpen(bool skipAnimation) {
    Contract().State.Set(CanvasStage::Opening);
    _sliding.Kill();
    FindPlaces();
    if (skipAnimation) {
        _canvasGroup->Alpha = 1;
        SetPlace(*_shown);
        Contract().State.Set(CanvasStage::Opened);
    } else {
        Play(_hidden, *_shown, Ease::OutBack, 1, 0, CanvasStage::Opened);
    }
}

void SliderCanvasAnimator::PlayClose(bool skipAnimation) {
    Contract().State.Set(CanvasStage::Closing);
    _sliding.Kill();
    if (skipAnimation) {
        // The next time, the window slides in without fading.
        _canvasGroup->Alpha = 1;
        Contract().State.Set(CanvasStage::Closed);
    } else {
        FindPlaces();
        Play(*_shown, _hidden, Ease::InBack, 0, SlideDuration - FadeSeconds, CanvasStage::Closed);
    }
}

void SliderCanvasAnimator::Play(Vector2 from, Vector2 to, Ease ease, float alpha, double fadeAt,
                                CanvasStage end) {
    SetPlace(from);
    Sequence slide;
    slide.Append(AnimateFrom(from, to, SlideDuration, [this](Vector2 place) { SetPlace(place); }).Eased(ease))
        .Insert(fadeAt, FadeTo(*_canvasGroup, alpha, FadeSeconds));
    _sliding = std::move(slide).OnEnd([this, end] { Contract().State.Set(end); });
}

}  // namespace Quarro
