#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

namespace Quarro {

// One part of the saved settings.
class IEditableSettings {
public:
    virtual ~IEditableSettings() = default;

    // Emits when a setting has changed and must be saved, and once for each property on subscribing.
    virtual Stream<Unit> ObserveChanges() const = 0;

    // Makes `ObserveChanges` emit, so that the settings are saved.
    Command<> ForceSave;
};

}  // namespace Quarro
