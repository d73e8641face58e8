#pragma once

#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

// Knows how many new things wait for the player somewhere. Badges on buttons show it.
class IReminderSource {
public:
    virtual ~IReminderSource() = default;
    virtual ReadOnlyProperty<int> ReminderCount() const = 0;
};

}  // namespace Quarro
