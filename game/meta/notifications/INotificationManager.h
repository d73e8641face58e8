#pragma once

#include "game/meta/notifications/NotificationQueue.h"

namespace Quarro {

// Reminds a player who isn't playing, if he allowed it.
class INotificationManager {
public:
    virtual ~INotificationManager() = default;

    // In about that time, at a good moment; in place of an earlier reminder of the type.
    virtual void Schedule(NotificationType type, double seconds) = 0;
    virtual void Remove(NotificationType type) = 0;
};

}  // namespace Quarro
