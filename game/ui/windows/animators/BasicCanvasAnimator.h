#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ui/windows/animators/CanvasAnimatorBase.h"

namespace Quarro {

// Makes the window drop in from a little above and out to a little below, fading in and out.
class BasicCanvasAnimator : public ComponentOf<BasicCanvasAnimator, CanvasAnimatorBase> {
public:
    static void Describe(Description<BasicCanvasAnimator>& fields);

protected:
    void PlayOpen(bool skipAnimation) override;
    void PlayClose(bool skipAnimation) override;

private:
    void Play(Vector2 to, float alpha, Ease ease, CanvasStage end);

    Ref<UiRect> _windowContent;
    Ref<CanvasGroup> _canvasGroup;
    // The content's initial position, where it rests while the window is open.
    std::optional<Vector2> _openPosition;
    Tween _moving;
    Tween _fading;
};

}  // namespace Quarro
