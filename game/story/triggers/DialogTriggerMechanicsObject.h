#pragma once

#include "game/app/values/DialogIdEnum.h"
#include "game/story/triggers/TriggerMechanicsObject.h"

namespace Quarro {

class IMessengerTriggerHandler;

// Delivers the letters of a dialog when Pelko enters this object's area. Letters that open the messenger
// pause the game, so they wait until he stands still in the area. If he leaves before that, they wait for his
// next visit.
class DialogTriggerMechanicsObject
    : public ComponentOf<DialogTriggerMechanicsObject, TriggerMechanicsObject> {
public:
    static constexpr const char* DialogParamName = "Dialog";
    void Construct(IMessengerTriggerHandler& dialogHandler) { _dialogHandler = &dialogHandler; }
    std::string ToEditorString() const override { return EnumText(_dialogId->EnumValue()); }

    void OnFixedStep() override;

protected:
    void AddParameters() override;
    void ConfigureInternal() override;
    void OnTriggered() override;

private:
    void Deliver();

    IMessengerTriggerHandler* _dialogHandler = nullptr;
    const EnumObjectParameterOf<DialogIdEnum>* _dialogId = nullptr;
    // Only true while Pelko is in the area.
    bool _isWaitingForStandstill = false;
    float _secondsStanding = 0;
};

}  // namespace Quarro
