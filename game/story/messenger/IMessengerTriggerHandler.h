#pragma once

#include "engine/flow/Subject.h"
#include "game/Namespaces.h"
#include "game/app/values/DialogIdEnum.h"

namespace Quarro {

// Where the triggers in levels tell which letter has been found.
class IMessengerTriggerHandler {
public:
    virtual ~IMessengerTriggerHandler() = default;
    virtual Subject<DialogIdEnum>& ShowDialog() = 0;
    // It takes the game out of the player's hands as soon as it is told.
    virtual bool OpensByItself(DialogIdEnum dialog) const = 0;
};

}  // namespace Quarro
