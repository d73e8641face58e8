#pragma once

#include "game/level/hints/HintModel.h"
#include "game/level/hints/TutorialModel.h"
#include "game/story/ingame/IngameCutscene.h"
#include "game/story/triggers/TriggerMechanicsObject.h"

namespace Quarro {

// Base of the hints in levels. When Pelko enters a hint's area, the hint asks `TutorialModel` for a turn, so
// that only one hint is shown at a time.
class HintMechanicsObject : public ComponentOf<HintMechanicsObject, TriggerMechanicsObject>,
                            public ITutorial {
public:
    void Construct(TutorialModel& tutorial, HintModel& hints);

    bool IsShowing() const { return _isShowing; }
    // Hides the hint or, if it is still waiting for its turn, removes it from the queue.
    void HideHint();

    void OnDestroyed() override;

protected:
    // Whether the hint hides when Pelko leaves its area, and shows again when he comes back.
    virtual bool OnlyShowInsideTrigger() const { return false; }
    virtual void ShowHintInternal() = 0;
    virtual void HideHintInternal() = 0;

    void ConfigureInternal() override;
    void OnTriggered() override;

    HintModel& Hints() const { return *_hints; }
    void Show(ControlHintEnum hint);
    void Hide(ControlHintEnum hint) { _hints->ActiveControlHints.Remove(hint); }

private:
    TutorialModel* _tutorial = nullptr;
    HintModel* _hints = nullptr;
    TutorialModel::Token _turn;
    bool _isQueuedOrShowing = false;
    bool _isShowing = false;
};

// Explains a control until Pelko reaches `FinishZone`. Levels place this zone where he can't get without
// using that control.
class TargetHintMechanicsObject : public ComponentOf<TargetHintMechanicsObject, HintMechanicsObject> {
public:
    static void Describe(Description<TargetHintMechanicsObject>& fields);

    Ref<InteractiveZone> FinishZone;
    std::string ToEditorString() const override { return "Hint: " + EnumText(_hint->EnumValue()); }

protected:
    bool OnlyShowInsideTrigger() const override { return _hideOutsideParameter->BoolValue.Value(); }
    void AddParameters() override;
    void ShowHintInternal() override;
    void HideHintInternal() override;

private:
    const BoolObjectParameter* _hideOutsideParameter = nullptr;
    const EnumObjectParameterOf<ControlHintEnum>* _hint = nullptr;
};

// Explains a control for `TimedHintItem::Delay` seconds.
class TimedHintMechanicsObject : public ComponentOf<TimedHintMechanicsObject, HintMechanicsObject> {
protected:
    void AddParameters() override;
    void ShowHintInternal() override;
    void HideHintInternal() override;

private:
    const EnumObjectParameterOf<ControlHintEnum>* _hint = nullptr;
    Subscription _timer;
};

// Explains switches until any switch or button in the level is used.
class InteractionHintMechanicsObject
    : public ComponentOf<InteractionHintMechanicsObject, HintMechanicsObject> {
protected:
    bool OnlyShowInsideTrigger() const override { return true; }
    void ConfigureInternal() override;
    void ShowHintInternal() override { Show(ControlHintEnum::Interaction); }
    void HideHintInternal() override { Hide(ControlHintEnum::Interaction); }
};

// Shows where to put the thumbs on the screen. Pelko can't move until they are there.
class HowToHoldHintMechanicsObject : public ComponentOf<HowToHoldHintMechanicsObject, HintMechanicsObject> {
protected:
    void ShowHintInternal() override;
    void HideHintInternal() override;

private:
    Held<IngameCutscene> _blockingCutscene;
    Subscription _completion;
};

}  // namespace Quarro
