/*
 * Runs the hints of a level, from the request for a turn to the moment they hide. `OnTriggered`
 * asks the tutorial model for a turn, and the token that arrives marks the hint as showing and
 * calls `ShowHintInternal`. The kinds of hints differ in what they show and in what ends them: a
 * zone, a timer, the use of a switch or a finished tutorial step. They all end through `HideHint`,
 * which undoes the display and gives the turn back.
 */
#include "game/story/triggers/HintMechanicsObjects.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/content/items/mechanics/OtherMechanicsItems.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/MechanicsEvents.h"
#include "game/story/ingame/IngameCutsceneManager.h"

namespace Quarro {

REGISTER_COMPONENT(TargetHintMechanicsObject);
REGISTER_COMPONENT(TimedHintMechanicsObject);
REGISTER_COMPONENT(InteractionHintMechanicsObject);
REGISTER_COMPONENT(HowToHoldHintMechanicsObject);

void HintMechanicsObject::Construct(TutorialModel& tutorial, HintModel& hints) {
    _tutorial = &tutorial;
    _hints = &hints;
}

void HintMechanicsObject::ConfigureInternal() {
    TriggerMechanicsObject::ConfigureInternal();
    Trigger->ObserveAgentLeave()
        .Subscribe([this] {
            // A hint that has already ended, for example at its finish zone, has cleared
            // `_isQueuedOrShowing`. Leaving the area then doesn't switch the trigger on again, so
            // a finished hint doesn't come back.
            if (!OnlyShowInsideTrigger() || !_isQueuedOrShowing) return;
            HideHint();
            Trigger->IsInteractive.Set(Contract().Simulating.Value());
        })
        .AddTo(UntilDestroyed);
}

void HintMechanicsObject::OnTriggered() {
    _isQueuedOrShowing = true;
    _tutorial->ShowTutorial.Execute(this)
        .Subscribe([this](const TutorialModel::Token& turn) {
            _turn = turn;
            // Set before the call, so that a `HideHint` made while the hint is being shown also
            // undoes the display.
            _isShowing = true;
            ShowHintInternal();
        })
        .AddTo(UntilDestroyed);
}

void HintMechanicsObject::HideHint() {
    _isQueuedOrShowing = false;
    // The exchange lets `HideHintInternal` run once for each showing. A hint that is still queued
    // skips it, as it has nothing to undo.
    if (std::exchange(_isShowing, false)) HideHintInternal();
    // Reset `_turn` first: disposing it may start the next hint at once.
    TutorialModel::Token turn = std::exchange(_turn, nullptr);
    // A token means that this hint has its turn, and disposing it ends that turn. Without one, the
    // hint can at most be waiting, so it withdraws its request instead.
    if (turn)
        turn->Dispose();
    else
        _tutorial->GiveUp(*this);
}

// A destroyed hint must not keep its turn or its place in the queue, or it could hold up the hints
// behind it.
void HintMechanicsObject::OnDestroyed() { HideHint(); }

void HintMechanicsObject::Show(ControlHintEnum hint) {
    // Keeps a control from being listed twice, because `Hide` makes just one call to remove it.
    if (!_hints->ActiveControlHints.Contains(hint)) _hints->ActiveControlHints.Add(hint);
}

// --- Hints with a target ---

void TargetHintMechanicsObject::Describe(Description<TargetHintMechanicsObject>& fields) {
    fields.Include<TriggerMechanicsObject>().Require("FinishZone", &TargetHintMechanicsObject::FinishZone);
}

void TargetHintMechanicsObject::AddParameters() {
    // Off by default, so the hint stays visible after Pelko leaves the area, until he reaches the
    // finish zone.
    _hideOutsideParameter = &AddParameter<BoolObjectParameter>(
        "Hide Outside", BoolObjectParameter::Serialize(false), ConstraintExtensions::Toggle());
    RectObjectParameter& finishArea = AddAreaParameter("Finish", {0.5f, -0.5f, 1, 1}, true);
    using enum ControlHintEnum;
    _hint = &AddEnumParameter("Hint", Run, {Run, Jump, Dig, Interaction});
    FinishZone->Interact.Subscribe([this] { HideHint(); }).AddTo(UntilDestroyed);
    BindZone(*FinishZone, finishArea);
}

void TargetHintMechanicsObject::ShowHintInternal() {
    Show(_hint->EnumValue());
    // The finish zone is switched on together with the hint and off again in `HideHintInternal`,
    // so that it follows the time the hint is visible.
    FinishZone->IsInteractive.Set(true);
}

void TargetHintMechanicsObject::HideHintInternal() {
    FinishZone->IsInteractive.Set(false);
    Hide(_hint->EnumValue());
}

// --- Timed hints ---

void TimedHintMechanicsObject::AddParameters() {
    using enum ControlHintEnum;
    _hint = &AddEnumParameter("Hint", HowToHold, {Run, Jump, Dig, Interaction});
}

void TimedHintMechanicsObject::ShowHintInternal() {
    Show(_hint->EnumValue());
    // The cast isn't checked: this component must belong to a `TimedHintItem`. The delay counts
    // from the moment the hint appears, so time spent in the queue doesn't shorten it.
    float seconds = static_cast<const TimedHintItem&>(UntypedItem()).Delay;
    _timer = Timer(seconds).Subscribe([this] { HideHint(); });
}

void TimedHintMechanicsObject::HideHintInternal() {
    // The hint can also be hidden early, for example when it is destroyed. The timer must not call
    // `HideHint` after that.
    _timer.Dispose();
    Hide(_hint->EnumValue());
}

// --- Hints that end when the player follows them ---

void InteractionHintMechanicsObject::ConfigureInternal() {
    HintMechanicsObject::ConfigureInternal();
    Context()
        .Events
        .Subscribe([this](const std::shared_ptr<const IMechanicsEvent>& event) {
            bool isSwitchUse = dynamic_cast<const StatelessSwitchEvent*>(event.get()) ||
                               dynamic_cast<const BinarySwitchEvent*>(event.get()) ||
                               dynamic_cast<const ButtonEvent*>(event.get());
            // The subscription lasts as long as the object, so switches used earlier are seen too.
            // Without `IsShowing`, using one would remove a hint that is still waiting for its
            // turn.
            if (isSwitchUse && IsShowing()) HideHint();
        })
        .AddTo(UntilDestroyed);
}

void HowToHoldHintMechanicsObject::ShowHintInternal() {
    IngameCutsceneManager& cutscenes = IngameCutsceneManager::Instance(GetWorld());
    _blockingCutscene = cutscenes.Factory().CreateCustomCutscene(CustomCutsceneConfig::PlayerBlockConfig());
    // `Wait` lets a cutscene that already controls Pelko finish first.
    cutscenes.PlayCutscene(_blockingCutscene, TargetConflictResolutionModeEnum::Wait);
    _completion = Hints().HowToHoldTutorialStep.Execute().Subscribe([this] { HideHint(); });
}

void HowToHoldHintMechanicsObject::HideHintInternal() {
    _completion.Dispose();
    // The member is emptied before `Stop`, so the block is stopped once, even if stopping it leads
    // back here.
    if (Held<IngameCutscene> block = std::exchange(_blockingCutscene, nullptr)) block->Stop();
}

}  // namespace Quarro
