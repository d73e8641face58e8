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
    struct Run {
        explicit Run(SimulatedDevice& phone) {
            Storage.Construct(phone);
            Versions.Construct(Storage, Saved, phone);
            Manager.Construct(Versions.ModelPromise(), Storage, Saved, phone);
            Pass(0.1);
        }
        void Pass(double seconds) {
            for (; seconds > 0; seconds -= 0.05) Root.GetLoop().Step(0.05);
        }
        SettingsModel& Common() { return **Manager.GetCommonSettingsAsync().TryGet(); }
        AccountSettingsModel& Account() { return **Manager.GetAccountSettingsAsync().TryGet(); }
        TutorialSettingsModel& Tutorial() { return **Manager.GetTutorialSettingsAsync().TryGet(); }

        App Root{Workers::Mode::Repeatable};
        Preferences Saved{""};
        PersistentEncryptedObjectStorage Storage;
        VersionControl::VersionControlManager Versions;
        SettingsManager Manager;
    };

    std::optional<std::string> Record() { return SafeFile::Read(Phone.DataFolder() + "/data7.json"); }

    TestFolder Folder;
    Assets Content{"assets"};
    SimulatedDevice Phone{Folder / "data"};
};

TEST_F(SettingsManagerTest, SavesEverythingForTheNextStart) {
    // The game is closed before it has checked whether the player is new.
    { Run interrupted(Phone); }
    EXPECT_TRUE(Record());
    {
        Run first(Phone);
        EXPECT_TRUE(first.Common().IsMusicOn.Value());
        EXPECT_TRUE(std::exchange(first.Tutorial().IsUnknown, false));
        EXPECT_EQ(first.Account().UniqueDeviceId, Phone.DeviceId);
        first.Pass(1.2);
        EXPECT_TRUE(Record());
        first.Common().IsMusicOn.Set(false);
        first.Common().FirstLaunchTime.Set(DateTime::Of(2030, 1, 2, 3, 4, 5, DateKind::Utc));
        first.Account().PolicyAccepted.Set(true);
        first.Tutorial().DialogsLog.Add(DialogIdEnum::MapIntro2);
        // Dialogs of later stages have a number, but no name in `DialogIdEnum`.
        first.Tutorial().DialogsLog.Add(static_cast<DialogIdEnum>(1220));
    }
    Run second(Phone);
    EXPECT_FALSE(second.Common().IsMusicOn.Value());
    EXPECT_FALSE(second.Tutorial().IsUnknown);
    EXPECT_TRUE(second.Common().IsFxOn.Value());
    EXPECT_EQ(second.Common().FirstLaunchTime.Value(), DateTime::Of(2030, 1, 2, 3, 4, 5, DateKind::Utc));
    EXPECT_TRUE(second.Account().PolicyAccepted.Value());
    EXPECT_EQ(second.Tutorial().DialogsLog.Count(), 2);
    EXPECT_TRUE(second.Tutorial().DialogsLog.Contains(static_cast<DialogIdEnum>(1220)));
}

TEST_F(SettingsManagerTest, SavesChangesTogetherAndAtOnceWhenPaused) {
    Run run(Phone);
    run.Pass(1.2);
    std::optional<std::string> before = Record();
    for (int i = 0; i < 5; ++i) {
        run.Common().IsFxOn.Set(i % 2);
        run.Pass(0.1);
    }
    // The settings are saved a second after the last change, which was 0.1 seconds ago.
    run.Pass(0.6);
    EXPECT_EQ(Record(), before);
    run.Pass(0.5);
    EXPECT_NE(Record(), before);

    before = Record();
    run.Common().IsHapticOn.Set(false);
    Phone.SetPaused(true);
    EXPECT_NE(Record(), before);
}

// After an unreadable record, `IsUnknown` makes the game check whether the player has won levels. Otherwise
// he would have to start with the tutorial again.
TEST_F(SettingsManagerTest, SetsUnreadableRecordsAside) {
    const std::string later = R"({"Settings": {"fx": {"Value": "soft"}}, "Tutorial": {"complete": true}})";
    for (const std::string& text :
         {std::string("not a record"), CipherUtility::Encrypt(later, Phone.DeviceId)}) {
        SCOPED_TRACE(text);
        SafeFile::Write(Phone.DataFolder() + "/data7.json", text);
        Run run(Phone);
        EXPECT_TRUE(run.Common().IsFxOn.Value());
        EXPECT_TRUE(run.Tutorial().IsUnknown);
        run.Pass(1.2);
        bool isKept = false;
        for (const auto& file : std::filesystem::directory_iterator(Phone.DataFolder()))
            isKept |= file.path().filename() != "data7.json" && SafeFile::Read(file.path()) == text;
        EXPECT_TRUE(isKept);
    }
}

}  // namespace
