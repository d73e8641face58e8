/*
 * Decides when reminders may appear and which are still pending. Every removal goes through
 * `RemoveWhere`, which hands the id to the caller's action, so the queue itself never touches the
 * system. Outdated entries are cleared before others, because their dates feed
 * `LastFiredNotificationTime`, from which `FindFreeTime` keeps its distance.
 */
#include "game/meta/notifications/NotificationQueue.h"

#include "engine/data/Describe.h"

#include <algorithm>

namespace Quarro {

constexpr std::size_t QueueLimit = 2;
constexpr TimeSpan MinInterval = TimeSpan::Hours(3);
constexpr int FirstHour = 9;
// Exclusive: 22:59 is still allowed, 23:00 is not.
constexpr int EndHour = 23;

void NotificationData::Describe(Description<NotificationData>& fields) {
    fields.Add("Id", &NotificationData::Id)
        .Add("Type", &NotificationData::Type)
        .Add("Date", &NotificationData::Date);
}

void NotificationQueue::Describe(Description<NotificationQueue>& fields) {
    fields.Add("LastFiredNotificationTime", &NotificationQueue::LastFiredNotificationTime)
        .Add("Queue", &NotificationQueue::Queue);
}

void NotificationQueue::RemoveWhere(const std::function<bool(const NotificationData&)>& matches,
                                    const CancelAction& cancel) {
    // Goes backwards, so that erasing an entry doesn't shift those still to be checked. An empty
    // queue ends the loop at once.
    for (std::size_t i = Queue.size(); i-- > 0;) {
        if (!matches(Queue[i])) continue;
        cancel(Queue[i].Id);
        Queue.erase(Queue.begin() + static_cast<std::ptrdiff_t>(i));
    }
}

void NotificationQueue::ClearOutdated(const CancelAction& cancel) {
    // This test also records the latest date among the entries it matches. An entry dated exactly
    // `now` stays.
    auto recordIfFired = [this, now = DateTime::Now()](const NotificationData& entry) {
        if (entry.Date >= now) return false;
        LastFiredNotificationTime = std::max(LastFiredNotificationTime, entry.Date);
        return true;
    };
    RemoveWhere(recordIfFired, cancel);
}

void NotificationQueue::Remove(NotificationType type, const CancelAction& cancel) {
    // Without this, a reminder of this type that has already fired would be removed without
    // recording its time.
    ClearOutdated(cancel);
    RemoveWhere([type](const NotificationData& entry) { return entry.Type == type; }, cancel);
}

void NotificationQueue::ClearAll(const CancelAction& cancel) {
    ClearOutdated(cancel);
    RemoveWhere([](const NotificationData&) { return true; }, cancel);
}

bool NotificationQueue::CanEnqueue() const { return Queue.size() < QueueLimit; }

bool NotificationQueue::CollidesWithQueue(DateTime date) const {
    return std::ranges::any_of(Queue, [date](const NotificationData& entry) {
        TimeSpan gap = entry.Date - date;
        // Checks the distance in both directions. With an entry at 15:00, 12:01 collides, but
        // 12:00 and 18:00 don't.
        return gap < MinInterval && -gap < MinInterval;
    });
}

static DateTime ShiftToDaytime(DateTime date) {
    if (date.Hour() >= FirstHour && date.Hour() < EndHour) return date;
    // 23:30 moves to 09:00 on the next day, 02:15 to 09:00 on the same day.
    int days = date.Hour() >= EndHour ? 1 : 0;
    return date.Date() + TimeSpan::Hours(days * 24 + FirstHour);
}

DateTime NotificationQueue::FindFreeTime(DateTime desiredTime) const {
    constexpr TimeSpan Step = TimeSpan::Minutes(30);
    // With an entry at 21:00 and a desired time of 20:00, the steps run through 20:30 and on to
    // 23:00, which becomes 09:00 the next day and is free.
    DateTime date = ShiftToDaytime(std::max(LastFiredNotificationTime + MinInterval, desiredTime));
    while (CollidesWithQueue(date)) date = ShiftToDaytime(date + Step);
    return date;
}

}  // namespace Quarro
