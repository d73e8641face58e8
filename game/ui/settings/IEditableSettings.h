#pragma once

#include "engine/flow/Command.h"
#include "game/Namespaces.h"

namespace Quarro {

// A part of the settings' record.
class IEditableSettings {
public:
    virtual ~IEditableSettings() = default;

    // Something that must be saved has changed. Tells a few times at once to whoever subscribes.
    virtual Stream<Unit> AsStream() const = 0;

    // Counts as such a change.
    Command<> ForceSave;
};

}  // namespace Quarro
