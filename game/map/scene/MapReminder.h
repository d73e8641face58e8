#pragma once

#include "game/ui/events/ReminderIndicator.h"

namespace Quarro {

// The badge of buttons that lead to the map. Nobody says yet what is new there, so it stays hidden.
class MapReminder : public ComponentOf<MapReminder, ReminderIndicator> {};

}  // namespace Quarro
