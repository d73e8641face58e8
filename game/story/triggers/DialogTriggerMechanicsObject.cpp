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
    std::vector<DialogIdEnum> all;
    for (const EnumNames::Entry& dialog : NamesOf(NoneChosen).Entries())
        all.push_back(static_cast<DialogIdEnum>(dialog.Value));
    _dialogId = &AddChoice(DialogParamName, NoneChosen, all);
}

void DialogTriggerMechanicsObject::ConfigureInternal() {
    TriggerMechanicsObject::ConfigureInternal();
    Trigger->ObserveAgentLeave()
        .Subscribe([this] {
            if (std::exchange(_isWaiting, false)) Trigger->IsInteractive.Set(Contract().Simulating.Value());
        })
        .AddTo(UntilDestroyed);
}

void DialogTriggerMechanicsObject::OnTriggered() {
    _secondsStanding = 0;
    _isWaiting = _dialogHandler->OpensMessenger(_dialogId->EnumValue());
    if (!_isWaiting) Deliver();
}

void DialogTriggerMechanicsObject::OnFixedStep() {
    constexpr float StandSeconds = 0.25f;
    if (!_isWaiting) return;
    bool isStanding =
        Player().State.Value() == PlayerStateEnum::Idle && Player().Input.IsControllable.Value();
    _secondsStanding = isStanding ? _secondsStanding + Clocks::Current().Delta() : 0;
    if (_secondsStanding < StandSeconds) return;
    _isWaiting = false;
    Deliver();
}

void DialogTriggerMechanicsObject::Deliver() { _dialogHandler->ShowDialog().Next(_dialogId->EnumValue()); }

}  // namespace Quarro
