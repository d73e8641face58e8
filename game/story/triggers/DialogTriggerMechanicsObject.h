#pragma once

#include "game/app/values/DialogIdEnum.h"
#include "game/story/triggers/TriggerMechanicsObject.h"

namespace Quarro {

class IMessengerTriggerHandler;

// A letter waits for Pelko where he comes by.
class DialogTriggerMechanicsObject
    : public ComponentOf<DialogTriggerMechanicsObject, TriggerMechanicsObject> {
public:
    static constexpr const char* DialogParamName = "Dialog";
    void Construct(IMessengerTriggerHandler& dialogHandler) { _dialogHandler = &dialogHandler; }
    std::string ToEditorString() const override { return EnumText(_dialogId->EnumValue()); }

protected:
    void AddParameters() override;
    // Nobody reads in the middle of a jump.
    bool CanDisturb(PlayerStateEnum state) const override {
        return state == PlayerStateEnum::Idle || state == PlayerStateEnum::Running;
    }
    void OnTriggered() override;

private:
    IMessengerTriggerHandler* _dialogHandler = nullptr;
    const EnumObjectParameterOf<DialogIdEnum>* _dialogId = nullptr;
};

}  // namespace Quarro
