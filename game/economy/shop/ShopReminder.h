#pragma once

#include "game/ui/events/ReminderIndicator.h"

namespace Quarro {

// The badge of buttons that lead to the shop. Nobody says yet what is new there, so it stays hidden.
class ShopReminder : public ComponentOf<ShopReminder, ReminderIndicator> {};

}  // namespace Quarro
