#pragma once

#include "game/ui/events/ReminderIndicator.h"

namespace Quarro {

// A badge for buttons that open the map. It stays hidden, as nothing sets its `ReminderCount`.
class MapReminder : public ComponentOf<MapReminder, ReminderIndicator> {};

}  // namespace Quarro
