#pragma once

#include "engine/animation/Animator.h"
#include "engine/flow/Task.h"
#include "game/ui/windows/animators/CanvasAnimatorBase.h"

namespace Quarro {

// Animates the window with clips: triggers the `Animator` on its object, and sets the stage `Opened` or
// `Closed` after a fixed time. If the animation is skipped, the animator jumps to the end of the state that
// the trigger would have led to.
class TriggerCanvasAnimator : public ComponentOf<TriggerCanvasAnimator, CanvasAnimatorBase> {
public:
    static void Describe(Description<TriggerCanvasAnimator>& fields);

protected:
    void Initialize() override;
    void PlayOpen(bool skipAnimation) override;
    void PlayClose(bool skipAnimation) override;

private:
    void Play(bool skipAnimation, AnimatorKey trigger, float seconds, CanvasStage endStage);
    Task<> SetStageAfter(float seconds, TimeKind time, CanvasStage endStage);

    std::string _openTrigger = "Show";
    std::string _closeTrigger = "Close";
    float _openSeconds = 0.2f;
    float _closeSeconds = 0.2f;

    // The keys of the triggers. Each must lead to a state of the same name: to skip an animation, that state
    // is played directly.
    AnimatorKey _openKey;
    AnimatorKey _closeKey;
    Animator* _animator = nullptr;
    Task<> _setStageTask;
};

}  // namespace Quarro
