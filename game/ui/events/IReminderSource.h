#pragma once

#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

// Counts the new things that wait for the player in one place, such as the shop. Badges on buttons show
// whether there are any.
class IReminderSource {
public:
    virtual ~IReminderSource() = default;
    virtual ReadOnlyProperty<int> ReminderCount() const = 0;
};

}  // namespace Quarro
