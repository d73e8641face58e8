#pragma once

#include "engine/animation/Sequence.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ui/windows/animators/CanvasAnimatorBase.h"

namespace Quarro {

NAMED_ENUM(AnimaitonTypeEnum, Pivot = 0, Position = 1)

// The window slides in, a little too far, and out again the same way.
class SliderCanvasAnimator : public ComponentOf<SliderCanvasAnimator, CanvasAnimatorBase> {
public:
    static constexpr double SlideDuration = 0.4;
    static void Describe(Description<SliderCanvasAnimator>& fields);

protected:
    void PlayOpen(bool skipAnimation) override;
    void PlayClose(bool skipAnimation) override;

private:
    // The content's pivot or its place, whichever slides.
    Vector2 Place() const;
    void SetPlace(Vector2 place);
    // Remembers the content's initial place as the one where it rests while the window is open.
    void FindPlaces();
    void Play(Vector2 from, Vector2 to, Ease ease, float alpha, double fadeAt, CanvasStage end);

    // `Pivot` slides the content by a share of its own size, `Position` by canvas units.
    AnimaitonTypeEnum _animationType = AnimaitonTypeEnum::Pivot;
    Vector2 _slideDirection{1, 0};
    Ref<UiRect> _windowContent;
    Ref<CanvasGroup> _canvasGroup;

    std::optional<Vector2> _shown;
    Vector2 _hidden;
    Tween _sliding;
};

}  // namespace Quarro
