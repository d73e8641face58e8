#pragma once

#include "game/meta/notifications/NotificationQueue.h"

namespace Quarro {

// Schedules notifications that remind the player of the game while he isn't playing, if he has allowed them.
class INotificationManager {
public:
    virtual ~INotificationManager() = default;

    // Schedules a reminder to appear after `seconds`, or later if that is at night or too close to another
    // reminder. Replaces any earlier reminder of the same type.
    virtual void Schedule(NotificationType type, double seconds) = 0;
    virtual void Remove(NotificationType type) = 0;
};

}  // namespace Quarro
