/*
 * Hands the chosen dialog to the messenger handler once the trigger fires. A dialog that doesn't
 * open the messenger is delivered at once. For one that does, `OnTriggered` sets
 * `_isWaitingForStandstill`, and `OnFixedStep` delivers it after a short rest.
 */
#include "game/story/triggers/DialogTriggerMechanicsObject.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "game/player/PlayerModel.h"
#include "game/story/messenger/IMessengerTriggerHandler.h"

namespace Quarro {

REGISTER_COMPONENT(DialogTriggerMechanicsObject);

void DialogTriggerMechanicsObject::AddParameters() {
    // An unused id that means "no dialog" until one is chosen in the editor.
    constexpr DialogIdEnum NoneChosen{4};
    std::vector<DialogIdEnum> dialogIds;
    for (const EnumNames::Entry& dialog : NamesOf(NoneChosen).Entries())
        dialogIds.push_back(static_cast<DialogIdEnum>(dialog.Value));
    _dialogId = &AddEnumParameter(DialogParamName, NoneChosen, dialogIds);
}

void DialogTriggerMechanicsObject::ConfigureInternal() {
    TriggerMechanicsObject::ConfigureInternal();
    Trigger->ObserveAgentLeave()
        .Subscribe([this] {
            // After a delivery the flag is already false, so leaving doesn't switch the trigger on
            // again. The value comes from `Simulating`, not plain true, so that the trigger stays
            // off while the level isn't running.
            if (std::exchange(_isWaitingForStandstill, false))
                Trigger->IsInteractive.Set(Contract().Simulating.Value());
        })
        .AddTo(UntilDestroyed);
}

void DialogTriggerMechanicsObject::OnTriggered() {
    _secondsStanding = 0;
    _isWaitingForStandstill = _dialogHandler->OpensMessenger(_dialogId->EnumValue());
    if (!_isWaitingForStandstill) Deliver();
}

void DialogTriggerMechanicsObject::OnFixedStep() {
    constexpr float MinSecondsStanding = 0.25f;
    if (!_isWaitingForStandstill) return;
    bool isStanding =
        Player().State.Value() == PlayerStateEnum::Idle && Player().Input.IsControllable.Value();
    // The time must be unbroken: 0.2 seconds of standing, one step of movement and another 0.2
    // seconds don't reach 0.25.
    _secondsStanding = isStanding ? _secondsStanding + Clocks::Current().Delta() : 0;
    if (_secondsStanding < MinSecondsStanding) return;
    // Cleared before the delivery, so that the next step doesn't deliver the dialog a second time.
    _isWaitingForStandstill = false;
    Deliver();
}

void DialogTriggerMechanicsObject::Deliver() { _dialogHandler->ShowDialog().Next(_dialogId->EnumValue()); }

}  // namespace Quarro
