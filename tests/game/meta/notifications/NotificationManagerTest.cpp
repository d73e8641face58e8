#include "engine/data/Assets.h"
#include "engine/data/Preferences.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/device/StandInNotifications.h"
#include "game/app/App.h"
#include "game/app/AppModel.h"
#include "game/meta/notifications/NotificationManager.h"
#include "game/services/localization/TranslationManager.h"
#include "game/story/dialogs/DialogsManager.h"
#include "tests/engine/data/TestFolder.h"

#include <gtest/gtest.h>

using namespace Quarro;
using enum NotificationType;

namespace {

struct NotificationManagerTest : testing::Test {
    NotificationManagerTest() {
        DateTime::SetClock([this] { return Now.ToUtc(); });
    }
    // The clock function reads `Now` through `this`, so it must be gone before the fixture is.
    ~NotificationManagerTest() override { DateTime::SetClock(nullptr); }
    void Begin(NotificationManager& manager) {
        manager.Construct(Model, Wallet, Dialogs, Platform, Prefs, Phone);
        // Ten frames make 0.2 seconds, in which work that the manager has put off can run.
        for (int i = 0; i < 10; ++i) Game.GetLoop().Step(0.02);
    }
    void Allow() {
        Prefs.SetInt(NotificationManager::AnswerKey,
                     static_cast<int>(NotificationManager::RequestEnum::Allowed));
    }
    // Returns the hour of the scheduled reminder, or -1 if there isn't exactly one.
    int ReminderHour() {
        return Platform.Entries().size() == 1 ? Platform.Entries().begin()->second.Date.Hour() : -1;
    }

    DateTime Now = DateTime::FromCalendar(2024, 5, 10, 12, 0, 0, DateKind::Local);
    Assets Content{"assets"};
    App Game{Workers::Mode::Repeatable};
    TestFolder Folder;
    Preferences Prefs{Folder / "preferences"};
    Corvane::SDK::Localization::TranslationManager Texts;
    SimulatedDevice Phone{testing::TempDir()};
    AppModel Model;
    IWalletToolsetProvider Wallet;
    DialogsManager Dialogs;
    StandInNotifications Platform{{.AreSupported = true}};
};

}  // namespace

TEST_F(NotificationManagerTest, ReplacesAndSpacesReminders) {
    Allow();
    NotificationManager manager;
    Begin(manager);
    manager.Schedule(Energy, 3600);
    EXPECT_EQ(ReminderHour(), 13);
    manager.Schedule(Energy, 7200);
    EXPECT_EQ(ReminderHour(), 14);
    // This would be due at 13:00. It neither replaces the energy reminder nor joins it, since a
    // second entry would give -1.
    manager.Schedule(Retention, 3600);
    EXPECT_EQ(ReminderHour(), 14);
    // It is 14:30 now. The reminder was shown at 14:00, so the next one can't come before 17:00.
    Now = Now + TimeSpan::Hours(2.5);
    // Coming back from a pause makes the manager drop the reminder whose time has passed.
    Phone.SetPaused(true);
    Phone.SetPaused(false);
    EXPECT_EQ(ReminderHour(), -1);
    // Asked for 14:31, which is too soon after 14:00. In steps of half an hour, the first time at
    // least three hours later is 17:01.
    manager.Schedule(Energy, 60);
    EXPECT_EQ(ReminderHour(), 17);
    manager.Remove(Energy);
    EXPECT_EQ(ReminderHour(), -1);
}

TEST_F(NotificationManagerTest, ForgetsRemindersWhenThePlayerIsBack) {
    Allow();
    {
        // This manager is destroyed at the end of the block, but its reminder stays with the
        // platform, as after closing the game.
        NotificationManager earlierManager;
        Begin(earlierManager);
        earlierManager.Schedule(Energy, 3600);
    }
    EXPECT_EQ(ReminderHour(), 13);
    NotificationManager manager;
    Begin(manager);
    EXPECT_EQ(ReminderHour(), -1);
}

TEST_F(NotificationManagerTest, StaysSilentOnTvsAndUntilAllowed) {
    NotificationManager manager;
    Begin(manager);
    manager.Schedule(Energy, 3600);
    EXPECT_EQ(ReminderHour(), -1);
    Allow();
    // Permission has been given by now, so it is the TV alone that keeps the second manager
    // silent.
    Phone.IsTvDevice = true;
    NotificationManager tvManager;
    Begin(tvManager);
    tvManager.Schedule(Energy, 3600);
    EXPECT_EQ(ReminderHour(), -1);
}
