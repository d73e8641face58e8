#pragma once

#include "game/ui/events/ReminderIndicator.h"

namespace Quarro {

// The badge on buttons that open the map. Nothing reports news to it yet, so it stays hidden.
class MapReminder : public ComponentOf<MapReminder, ReminderIndicator> {};

}  // namespace Quarro
