/*
 * Starts the settings code repeatedly on one simulated phone and checks what carries over from run
 * to run. Each `GameRun` stands for one start of the game: it builds the storage, the version
 * control and `SettingsManager` on top of each other, and its destruction stands for closing the
 * game. The runs of a test share `Phone`, whose data folder holds the record, so a run finds what
 * an earlier one saved. `ReadRecord` looks at that file directly, which shows when it is written.
 */
#include "engine/data/Assets.h"
#include "engine/data/Preferences.h"
#include "engine/data/SafeFile.h"
#include "engine/device/SimulatedDevice.h"
#include "game/app/App.h"
#include "game/app/program/upgrade/VersionControlManager.h"
#include "game/app/storage/CipherUtility.h"
#include "game/app/storage/PersistentEncryptedObjectStorage.h"
#include "game/ui/settings/SettingsManager.h"
#include "tests/engine/data/TestFolder.h"

#include <filesystem>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct SettingsManagerTest : testing::Test {
    struct GameRun {
        explicit GameRun(SimulatedDevice& phone) {
            Storage.Construct(phone);
            Versions.Construct(Storage, Prefs, phone);
            Manager.Construct(Versions.ModelPromise(), Storage, Prefs, phone);
            Run(0.1);
        }
        // Steps the loop in slices of 0.05 seconds, so `Run(0.1)` makes two steps. Rounding can
        // leave a tiny rest and add a step to longer runs, so checks should keep some distance
        // from a time limit.
        void Run(double seconds) {
            for (; seconds > 0; seconds -= 0.05) Game.GetLoop().Step(0.05);
        }
        // Neither this nor the next two methods wait. The settings must be loaded by now, so the
        // constructor's steps have to come first.
        SettingsModel& Common() { return **Manager.GetCommonSettingsAsync().TryGet(); }
        AccountSettingsModel& Account() { return **Manager.GetAccountSettingsAsync().TryGet(); }
        TutorialSettingsModel& Tutorial() { return **Manager.GetTutorialSettingsAsync().TryGet(); }

        // Members are destroyed from the bottom up, so `Manager` goes while the storage and
        // preferences it was built with still exist.
        App Game{Workers::Mode::Repeatable};
        Preferences Prefs{""};
        PersistentEncryptedObjectStorage Storage;
        VersionControl::VersionControlManager Versions;
        SettingsManager Manager;
    };

    std::optional<std::string> ReadRecord() { return SafeFile::Read(Phone.DataFolder() + "/data7.json"); }

    TestFolder Folder;
    Assets Content{"assets"};
    SimulatedDevice Phone{Folder / "data"};
};

TEST_F(SettingsManagerTest, SavesEverythingForTheNextStart) {
    // The game is closed before it has checked whether the player is new.
    { GameRun interrupted(Phone); }
    EXPECT_TRUE(ReadRecord());
    {
        GameRun session(Phone);
        EXPECT_TRUE(session.Common().IsMusicOn.Value());
        // Reads the flag and clears it in one go. It is still true because the interrupted run
        // saved no answer, and the next session must then find it false.
        EXPECT_TRUE(std::exchange(session.Tutorial().IsPlayerHistoryUnknown, false));
        EXPECT_EQ(session.Account().UniqueDeviceId, Phone.DeviceId);
        session.Run(1.2);
        EXPECT_TRUE(ReadRecord());
        // No `Run` follows these changes, so the delayed save never gets its second. They reach
        // the next session only if closing the game saves them.
        session.Common().IsMusicOn.Set(false);
        session.Common().FirstLaunchTime.Set(DateTime::FromCalendar(2030, 1, 2, 3, 4, 5, DateKind::Utc));
        session.Account().PolicyAccepted.Set(true);
        session.Tutorial().DialogsLog.Add(DialogIdEnum::MapIntro2);
        // Dialogs of later stages have a number, but no name in `DialogIdEnum`.
        session.Tutorial().DialogsLog.Add(static_cast<DialogIdEnum>(1220));
    }
    GameRun nextSession(Phone);
    EXPECT_FALSE(nextSession.Common().IsMusicOn.Value());
    EXPECT_FALSE(nextSession.Tutorial().IsPlayerHistoryUnknown);
    EXPECT_TRUE(nextSession.Common().IsFxOn.Value());
    EXPECT_EQ(nextSession.Common().FirstLaunchTime.Value(),
              DateTime::FromCalendar(2030, 1, 2, 3, 4, 5, DateKind::Utc));
    EXPECT_TRUE(nextSession.Account().PolicyAccepted.Value());
    EXPECT_EQ(nextSession.Tutorial().DialogsLog.Count(), 2);
    EXPECT_TRUE(nextSession.Tutorial().DialogsLog.Contains(static_cast<DialogIdEnum>(1220)));
}

TEST_F(SettingsManagerTest, SavesChangesTogetherAndAtOnceWhenPaused) {
    GameRun game(Phone);
    game.Run(1.2);
    std::optional<std::string> recordBefore = ReadRecord();
    // The last value set is false (4 % 2 is 0), which differs from the default, so the final
    // record has to differ too. At the first check below, the first change is 1.1 seconds old but
    // the last only 0.7, which shows that each change restarts the delay.
    for (int i = 0; i < 5; ++i) {
        game.Common().IsFxOn.Set(i % 2);
        game.Run(0.1);
    }
    // The settings are saved a second after the last change, which was 0.1 seconds ago.
    game.Run(0.6);
    EXPECT_EQ(ReadRecord(), recordBefore);
    game.Run(0.5);
    EXPECT_NE(ReadRecord(), recordBefore);

    recordBefore = ReadRecord();
    game.Common().IsHapticOn.Set(false);
    // No time passes between the change and the pause, so the record must be written within this
    // call.
    Phone.SetPaused(true);
    EXPECT_NE(ReadRecord(), recordBefore);
}

// An unreadable record is kept as a separate file. `IsPlayerHistoryUnknown` then makes the game check whether
// the player has won levels, so that he needn't repeat the tutorial.
TEST_F(SettingsManagerTest, SetsUnreadableRecordsAside) {
    // The second text can be decrypted and parsed, but has a string where a boolean belongs. This
    // covers records that fail only when their values are read.
    const std::string recordWithWrongType =
        R"({"Settings": {"fx": {"Value": "soft"}}, "Tutorial": {"complete": true}})";
    for (const std::string& text :
         {std::string("not a record"), CipherUtility::Encrypt(recordWithWrongType, Phone.DeviceId)}) {
        SCOPED_TRACE(text);
        SafeFile::Write(Phone.DataFolder() + "/data7.json", text);
        GameRun game(Phone);
        EXPECT_TRUE(game.Common().IsFxOn.Value());
        EXPECT_TRUE(game.Tutorial().IsPlayerHistoryUnknown);
        game.Run(1.2);
        // The name of the kept file doesn't matter here: any other file with exactly the same text
        // counts.
        bool isKept = false;
        for (const auto& file : std::filesystem::directory_iterator(Phone.DataFolder()))
            isKept |= file.path().filename() != "data7.json" && SafeFile::Read(file.path()) == text;
        EXPECT_TRUE(isKept);
    }
}

}  // namespace
