#pragma once

#include "engine/flow/Subject.h"
#include "game/Namespaces.h"
#include "game/app/values/DialogIdEnum.h"

namespace Quarro {

// Triggers in levels send the id of a dialog to `ShowDialog` to deliver its letters.
class IMessengerTriggerHandler {
public:
    virtual ~IMessengerTriggerHandler() = default;
    virtual Subject<DialogIdEnum>& ShowDialog() = 0;
    // Whether the dialog's letters open the messenger, which pauses the game.
    virtual bool OpensMessenger(DialogIdEnum dialog) const = 0;
};

}  // namespace Quarro
