/*
 * Tests how the queue finds a time for a reminder, and how it drops entries by age or by type. The
 * clock stands still at noon on 10 May, which decides what is outdated. Removed ids are appended
 * to `Cancelled`, so that one string shows both which reminders were cancelled and in what order.
 */
#include "game/meta/notifications/NotificationQueue.h"

#include <gtest/gtest.h>

using namespace Quarro;
using enum NotificationType;

namespace {

DateTime DateInMay(int day, int hour, int minute = 0) {
    return DateTime::FromCalendar(2024, 5, day, hour, minute, 0, DateKind::Local);
}

struct NotificationQueueTest : testing::Test {
    NotificationQueueTest() {
        DateTime::SetClock([] { return DateInMay(10, 12).ToUtc(); });
    }
    ~NotificationQueueTest() override { DateTime::SetClock(nullptr); }
    void Add(const std::string& id, NotificationType type, DateTime date) { Queue.Enqueue({id, type, date}); }
    std::string RemainingIds() {
        std::string ids;
        for (const NotificationData& entry : Queue.Queue) ids += entry.Id;
        return ids;
    }

    NotificationQueue Queue;
    std::string Cancelled;
    NotificationQueue::CancelAction Cancel = [this](const std::string& id) { Cancelled += id; };
};

}  // namespace

TEST_F(NotificationQueueTest, StaysQuietAtNight) {
    EXPECT_EQ(Queue.FindFreeTime(DateInMay(10, 22, 59)), DateInMay(10, 22, 59));
    // Times in the night move to 9:00, on the next day if it is before midnight and on the same
    // day if it is after.
    EXPECT_EQ(Queue.FindFreeTime(DateInMay(10, 23, 30)), DateInMay(11, 9));
    EXPECT_EQ(Queue.FindFreeTime(DateInMay(11, 2)), DateInMay(11, 9));
    EXPECT_EQ(Queue.FindFreeTime(DateInMay(11, 9, 1)), DateInMay(11, 9, 1));
}

TEST_F(NotificationQueueTest, LeavesThreeHoursBetweenReminders) {
    Add("a", Energy, DateInMay(10, 15));
    // Exactly three hours before the queued reminder is still far enough away.
    EXPECT_EQ(Queue.FindFreeTime(DateInMay(10, 12)), DateInMay(10, 12));
    // The queue looks for a free time in steps of half an hour, here from 12:01 to 18:01.
    EXPECT_EQ(Queue.FindFreeTime(DateInMay(10, 12, 1)), DateInMay(10, 18, 1));
    EXPECT_EQ(Queue.FindFreeTime(DateInMay(10, 16)), DateInMay(10, 18));
    Queue.LastFiredNotificationTime = DateInMay(10, 16);
    // 12:00 is four hours before the last fired reminder and was free a moment ago, but the queue
    // now goes on to 16:00 + 3 hours. Unlike a queued reminder, a fired one rules out all the
    // earlier times tried here.
    EXPECT_EQ(Queue.FindFreeTime(DateInMay(10, 12)), DateInMay(10, 19));
}

TEST_F(NotificationQueueTest, RemembersWhenTheLastReminderFired) {
    Add("a", Retention, DateInMay(10, 11));
    Add("b", Energy, DateInMay(10, 9));
    EXPECT_FALSE(Queue.CanEnqueue());
    Queue.ClearOutdated(Cancel);
    // The later reminder was added first, so "ba" shows that entries are handled by date. The last
    // one fired is therefore the one at 11:00.
    EXPECT_EQ(Cancelled, "ba");
    EXPECT_EQ(Queue.LastFiredNotificationTime, DateInMay(10, 11));
    EXPECT_TRUE(Queue.CanEnqueue());
}

TEST_F(NotificationQueueTest, RemovesRemindersByType) {
    Add("a", Retention, DateInMay(10, 13));
    Add("b", Energy, DateInMay(10, 16));
    Queue.Remove(Energy, Cancel);
    EXPECT_EQ(RemainingIds(), "a");
    Queue.ClearAll(Cancel);
    EXPECT_EQ(RemainingIds(), "");
    // "b" was cancelled by its type and "a" by clearing the rest, so both ways report to the
    // cancel action.
    EXPECT_EQ(Cancelled, "ba");
}
