#pragma once

#include "game/app/values/DialogIdEnum.h"
#include "game/story/triggers/TriggerMechanicsObject.h"

namespace Quarro {

class IMessengerTriggerHandler;

// Where Pelko comes by, somebody writes to him. Nobody reads on the run: the letter is brought when he next
// stands a moment, wherever that is.
class DialogTriggerMechanicsObject
    : public ComponentOf<DialogTriggerMechanicsObject, TriggerMechanicsObject> {
public:
    static constexpr const char* DialogParamName = "Dialog";
    void Construct(IMessengerTriggerHandler& dialogHandler) { _dialogHandler = &dialogHandler; }
    std::string ToEditorString() const override { return EnumText(_dialogId->EnumValue()); }

    void OnFixedStep() override;

protected:
    void AddParameters() override;
    void OnTriggered() override { _isWritten = true; }

private:
    IMessengerTriggerHandler* _dialogHandler = nullptr;
    const EnumObjectParameterOf<DialogIdEnum>* _dialogId = nullptr;
    bool _isWritten = false;
    float _secondsStanding = 0;
};

}  // namespace Quarro
