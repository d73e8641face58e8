#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ui/windows/animators/CanvasAnimatorBase.h"

namespace Quarro {

// On opening, the window moves down into place while it fades in. On closing, it moves further down while it
// fades out.
class BasicCanvasAnimator : public ComponentOf<BasicCanvasAnimator, CanvasAnimatorBase> {
public:
    static void Describe(Description<BasicCanvasAnimator>& fields);

protected:
    void PlayOpen(bool skipAnimation) override;
    void PlayClose(bool skipAnimation) override;

private:
    void Play(Vector2 to, float alpha, Ease ease, CanvasStage endStage);

    Ref<UiRect> _windowContent;
    Ref<CanvasGroup> _canvasGroup;
    // The content's position while the window is open: the one it had before the first animation.
    std::optional<Vector2> _openPosition;
    Tween _moveTween;
    Tween _fadeTween;
};

}  // namespace Quarro
