#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <functional>
#include <string>
#include <vector>

namespace Quarro {

NAMED_ENUM(NotificationType, Retention = 0, Energy = 1)

struct NotificationData {
    static void Describe(Description<NotificationData>& fields);
    // The reminder's id in the system, needed to cancel it.
    std::string Id;
    NotificationType Type = NotificationType::Retention;
    DateTime Date;
};

// The scheduled reminders: at most two, at least three hours apart, and none at night. `Enqueue` doesn't
// check this, so call `CanEnqueue` first and take the time from `FindFreeTime`. All times are local.
class NotificationQueue {
public:
    static void Describe(Description<NotificationQueue>& fields);

    // Called with the `Id` of each reminder that is removed.
    using CancelAction = std::function<void(const std::string& id)>;
    void ClearOutdated(const CancelAction& cancel);
    void Remove(NotificationType type, const CancelAction& cancel);
    void ClearAll(const CancelAction& cancel);

    bool CanEnqueue() const;
    void Enqueue(NotificationData entry) { Queue.push_back(std::move(entry)); }
    // Returns `desiredTime`, or a later time if that is at night or less than three hours from another
    // reminder, including the last one shown.
    DateTime FindFreeTime(DateTime desiredTime) const;

    DateTime LastFiredNotificationTime;
    std::vector<NotificationData> Queue;

private:
    void RemoveWhere(const std::function<bool(const NotificationData&)>& matches, const CancelAction& cancel);
    bool CollidesWithQueue(DateTime date) const;
};

}  // namespace Quarro
