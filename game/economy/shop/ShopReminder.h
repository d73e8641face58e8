#pragma once

#include "game/ui/events/ReminderIndicator.h"

namespace Quarro {

// The badge on buttons that open the shop. Nothing reports new offers to it yet, so it stays hidden.
class ShopReminder : public ComponentOf<ShopReminder, ReminderIndicator> {};

}  // namespace Quarro
