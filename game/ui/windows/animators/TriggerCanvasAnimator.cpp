/*
 * Plays clips through an `Animator` and sets the final stage by a timer, not by the clip's actual
 * end. `Initialize` prepares the keys and the animator, and `Play` then serves both opening and
 * closing. The configured seconds should therefore match the clips.
 */
#include "game/ui/windows/animators/TriggerCanvasAnimator.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(TriggerCanvasAnimator, Animator);

void TriggerCanvasAnimator::Describe(Description<TriggerCanvasAnimator>& fields) {
    fields.Include<CanvasAnimatorBase>()
        .Add("OpenTrigger", &TriggerCanvasAnimator::_openTrigger)
        .Add("CloseTrigger", &TriggerCanvasAnimator::_closeTrigger)
        .Add("OpenTimer", &TriggerCanvasAnimator::_openSeconds)
        .Add("CloseTimer", &TriggerCanvasAnimator::_closeSeconds);
}

void TriggerCanvasAnimator::Initialize() {
    _openKey = AnimatorKey(_openTrigger);
    _closeKey = AnimatorKey(_closeTrigger);
    _animator = &Object().Need<Animator>();
}

void TriggerCanvasAnimator::PlayOpen(bool skipAnimation) {
    Contract().State.Set(CanvasStage::Opening);
    Play(skipAnimation, _openKey, _openSeconds, CanvasStage::Opened);
}

void TriggerCanvasAnimator::PlayClose(bool skipAnimation) {
    Contract().State.Set(CanvasStage::Closing);
    Play(skipAnimation, _closeKey, _closeSeconds, CanvasStage::Closed);
}

void TriggerCanvasAnimator::Play(bool skipAnimation, AnimatorKey trigger, float seconds,
                                 CanvasStage endStage) {
    // Drop the previous wait. If a window closes 0.1 seconds into a 0.2 second opening, that wait
    // would otherwise set `Opened` in the middle of closing.
    _setStageTask = {};
    if (skipAnimation) {
        // An inactive animator is left alone, but the stage is still set below.
        if (_animator->IsActive()) _animator->Play(trigger, 1);
        seconds = 0;
    } else {
        // The opposite trigger may still be set, if the window is opened and closed in the same frame.
        _animator->ResetTrigger(trigger == _openKey ? _closeKey : _openKey);
        _animator->SetTrigger(trigger);
    }
    if (seconds > 0) {
        _setStageTask =
            SetStageAfter(seconds, _animator->InRealTime ? TimeKind::Real : TimeKind::Game, endStage);
    } else {
        // Skipped animations, and those with a time of 0, finish before the command returns.
        Contract().State.Set(endStage);
    }
}

Task<> TriggerCanvasAnimator::SetStageAfter(float seconds, TimeKind time, CanvasStage endStage) {
    co_await Delay(seconds, time);
    Contract().State.Set(endStage);
}

}  // namespace Quarro
