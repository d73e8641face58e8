#pragma once

#include "engine/flow/Subject.h"
#include "game/Namespaces.h"
#include "game/app/values/DialogIdEnum.h"

namespace Quarro {

// Triggers in levels report here which letter was found.
class IMessengerTriggerHandler {
public:
    virtual ~IMessengerTriggerHandler() = default;
    virtual Subject<DialogIdEnum>& ShowDialog() = 0;
    // Whether the letter interrupts the game as soon as it is found.
    virtual bool OpensByItself(DialogIdEnum dialog) const = 0;
};

}  // namespace Quarro
