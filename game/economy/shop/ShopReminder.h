#pragma once

#include "game/ui/events/ReminderIndicator.h"

namespace Quarro {

// A badge for buttons that open the shop. It stays hidden, as nothing sets its `ReminderCount`.
class ShopReminder : public ComponentOf<ShopReminder, ReminderIndicator> {};

}  // namespace Quarro
