#pragma once

#include "engine/animation/Sequence.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ui/windows/animators/CanvasAnimatorBase.h"

namespace Quarro {

NAMED_ENUM(AnimaitonTypeEnum, Pivot = 0, Position = 1)

// Slides the window into place with a slight overshoot. On closing, the window slides back to where it came
// from and fades out. It then fades in again the next time it opens.
class SliderCanvasAnimator : public ComponentOf<SliderCanvasAnimator, CanvasAnimatorBase> {
public:
    static constexpr double SlideDuration = 0.4;
    static void Describe(Description<SliderCanvasAnimator>& fields);

protected:
    void PlayOpen(bool skipAnimation) override;
    void PlayClose(bool skipAnimation) override;

private:
    // The content's pivot or position, depending on the animation type.
    Vector2 SlidePosition() const;
    void SetSlidePosition(Vector2 position);
    // On the first call, stores the current slide position as `_openPosition`, and derives `_closedPosition`
    // from it.
    void StorePositionsOnce();
    void Play(Vector2 from, Vector2 to, Ease ease, float endAlpha, double fadeStartSeconds,
              CanvasStage endStage);

    // Whether the content's pivot or its position is animated.
    AnimaitonTypeEnum _animationType = AnimaitonTypeEnum::Pivot;
    // How far the content moves when the window opens: in multiples of its size for `Pivot`, in canvas units
    // for `Position`.
    Vector2 _slideDirection{1, 0};
    Ref<UiRect> _windowContent;
    Ref<CanvasGroup> _canvasGroup;

    std::optional<Vector2> _openPosition;
    Vector2 _closedPosition;
    Tween _slideTween;
};

}  // namespace Quarro
