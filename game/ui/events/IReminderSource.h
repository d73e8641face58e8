#pragma once

#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

// Counts the things that a button's badge reminds the player of, such as rewards that he hasn't collected
// yet. The badge only shows whether there are any.
class IReminderSource {
public:
    virtual ~IReminderSource() = default;
    virtual ReadOnlyProperty<int> ReminderCount() const = 0;
};

}  // namespace Quarro
