/*
 * Plays successive launches of the game on one simulated phone and checks which versions are
 * detected, which upgrade steps run and what becomes of old records. Each `GameRun` builds a new
 * app and container over the same `Phone`, steps the loop for a few frames and is then destroyed,
 * so the next run starts from the files left in the data folder. Between runs, tests change those
 * files to imitate old, damaged or unreadable data. The order of the runs matters, because a run
 * is judged against the version recorded before it.
 */
#include "engine/base/Log.h"
#include "engine/data/Preferences.h"
#include "engine/data/SafeFile.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/device/StandInRemoteConfig.h"
#include "engine/inject/Container.h"
#include "game/app/App.h"
#include "game/app/program/upgrade/IUpgradeHelper.h"
#include "game/app/program/upgrade/VersionControlInstaller.h"
#include "game/app/storage/IAppValidationModel.h"
#include "game/app/storage/ManualUpgradePlanner.h"
#include "game/app/storage/PersistentEncryptedObjectStorage.h"
#include "game/app/storage/StorageInstaller.h"
#include "game/app/storage/StorageSettings.h"
#include "game/services/analytics/IAnalyticsProfile.h"
#include "game/services/appmodules/ApplicationSettings.h"
#include "game/services/variables/RemoteVariablesCatalog.h"
#include "game/services/variables/RemoteVariablesInstaller.h"
#include "game/ui/settings/SettingsManagerV372ManualUpgrader.h"
#include "tests/engine/data/TestFolder.h"

#include <stdexcept>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Quarro;
using namespace VersionControl;
using testing::Contains;
using testing::ElementsAre;

namespace {

struct FakeProfile : Corvane::Analytics::IAnalyticsProfile {
    void Set(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
    void SetOnce(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
};

enum class Behaviour { Succeeds, Fails, Throws, NeverEnds };

// An upgrade step that records each run, then behaves as `Outcome` says.
struct TestStep : IUpgradeHelper {
    TestStep(std::string name, Version edgeVersion, PriorityEnum priority,
             std::vector<std::string>& executedSteps)
        : IUpgradeHelper(std::move(name), edgeVersion, priority), ExecutedSteps(executedSteps) {}
    Task<bool> ExecuteAsync() override {
        // The name is recorded before the outcome is looked at, so failing, throwing and
        // interrupted runs are counted too.
        ExecutedSteps.push_back(Name);
        if (Outcome == Behaviour::Throws) throw std::runtime_error("broken");
        // Nothing ever fulfils this promise, so the step stays suspended until the run is torn
        // down, as if the game were killed in the middle of it.
        if (Outcome == Behaviour::NeverEnds) co_await Promise<Unit>();
        co_return Outcome == Behaviour::Succeeds;
    }
    // Shared by the steps of a test, so the order of the entries is the order in which different
    // steps ran. The list must outlive the steps.
    std::vector<std::string>& ExecutedSteps;
    // Tests change this between runs. The same step objects are bound again in each run, so the
    // next run sees the new value.
    Behaviour Outcome = Behaviour::Succeeds;
};

struct UpgradeTest : testing::Test {
    UpgradeTest() {
        // A copy of the game's settings, to which tests can add other content.
        std::filesystem::create_directories(Folder / "assets");
        // The source path is relative, so the tests must be started in the folder that holds
        // `assets`.
        std::filesystem::copy("assets/Settings", Folder / "assets/Settings",
                              std::filesystem::copy_options::recursive);
        _listener = Log::Listen([this](const LogLine& line) { LoggedLines.push_back(line.Text); });
    }
    // The listener captures `this`, so it has to be removed before the fixture's members are gone.
    ~UpgradeTest() override { Log::StopListening(_listener); }

    // One run of the given version of the game.
    struct GameRun {
        // Starts the game and lets it run for ten frames, 0.2 s of game time. Versions must be
        // detected and due steps run within these frames, or the tests' expectations don't hold.
        // The phone is shared and still carries the version of the previous run, so the new one is
        // set before anything is bound or started.
        explicit GameRun(UpgradeTest& test, const std::string& version) : Phone(test.Phone) {
            Phone.Version = version;
            Services.Bind<Device>().To(Phone);
            Services.Bind<Preferences>().To(Prefs);
            Services.Bind<RemoteConfig>().To(Config);
            Services.Bind<Corvane::Analytics::IAnalyticsProfile>().To(AnalyticsProfile);
            Installers::StorageInstaller().InstallBindings(Services);
            Installers::VersionControlInstaller().InstallBindings(Services);
            Installers::RemoteVariablesInstaller().InstallBindings(Services);
            for (TestStep* step : test.Steps) Services.Bind<IUpgradeHelper>().To(*step);
            Services.Start();
            for (int i = 0; i < 10; ++i) Game.GetLoop().Step(0.02);
        }
        // The promise must already be fulfilled, since its result is dereferenced without a check.
        // The frames stepped by the constructor see to that. The reference is valid only as long
        // as the run lives.
        IAppVersion& Versions() { return **Services.Get<AppVersionPromise>().TryGet(); }
        // True once the upgrade is over, even if some steps failed. It stays false while a step is
        // still waiting, as with `Behaviour::NeverEnds`.
        bool IsValidated() { return Services.Get<IAppValidationModel>().IsValidated().Value(); }

        SimulatedDevice& Phone;
        App Game{Workers::Mode::Repeatable};
        Preferences Prefs{Phone.DataFolder() + "/preferences"};
        StandInRemoteConfig Config{Phone.DataFolder() + "/server", Phone.DataFolder() + "/copy"};
        FakeProfile AnalyticsProfile;
        // Declared last so that it is destroyed first, while the app, the preferences and the
        // other objects bound to it still exist.
        Container Services;
    };

    // Read and write records between two runs.
    Json Read(const std::string& slot, const std::string& key = {}) {
        // A new storage object is used, so the result comes from what is stored on the phone and
        // not from the state of an earlier run. No loop is stepped here: the read has to finish
        // within the call, or the returned record would still be empty.
        PersistentEncryptedObjectStorage storage;
        storage.Construct(Phone);
        Json record;
        auto read = [](Task<Json> task, Json& record) -> Task<> { record = co_await task; };
        Task<> readTask = read(storage.ReadAsync<Json>(slot, key), record);
        return record;
    }
    // The task is not awaited, so this also relies on the write finishing within the call. The
    // record replaces what a run has left in the slot.
    void Write(const std::string& slot, const char* json, const std::string& key = {}) {
        PersistentEncryptedObjectStorage storage;
        storage.Construct(Phone);
        storage.WriteAsync(slot, Json::Parse(json), key);
    }

    // Comes first because `Content` and `Phone` are built from its path and must not outlive it.
    TestFolder Folder;
    Assets Content{Folder / "assets"};
    SimulatedDevice Phone{Folder / "data"};
    // Collects the lines of all runs in a test and is never cleared, so a match may stem from an
    // earlier run unless the text is unique.
    std::vector<std::string> LoggedLines;
    // The steps belong to the test body and must live as long as the runs that bind them.
    std::vector<TestStep*> Steps;

private:
    int _listener;
};

}  // namespace

// The rows are launches on the same phone, so each depends on the one before. `Item1` is the
// version of the latest run and `Item2` that of the first. Only 1.4.1 after 1.3 counts as an
// upgrade: the first start, the same version again, the older 1.4.0 and the unparsable "beta"
// don't. "beta" is stored as null and leaves `Item2` alone.
TEST_F(UpgradeTest, FindsOutWhichVersionsRan) {
    struct {
        const char* Version;
        bool IsUpgraded;
        const char* LoggedVersions;
        const char* Record;
    } runs[] = {
        {"1.3", false, "initial - 1.3.0.0, previous - NONE, current - 1.3.0.0",
         R"({"Item1":{"Major":1,"Minor":3,"Build":0,"Revision":0},"Item2":{"Major":1,"Minor":3,"Build":0,"Revision":0}})"},
        {"1.4.1", true, "initial - 1.3.0.0, previous - 1.3.0.0, current - 1.4.1.0",
         R"({"Item1":{"Major":1,"Minor":4,"Build":1,"Revision":0},"Item2":{"Major":1,"Minor":3,"Build":0,"Revision":0}})"},
        {"1.4.1", false, "initial - 1.3.0.0, previous - 1.4.1.0, current - 1.4.1.0",
         R"({"Item1":{"Major":1,"Minor":4,"Build":1,"Revision":0},"Item2":{"Major":1,"Minor":3,"Build":0,"Revision":0}})"},
        {"1.4.0", false, "initial - 1.3.0.0, previous - 1.4.1.0, current - 1.4.0.0",
         R"({"Item1":{"Major":1,"Minor":4,"Build":0,"Revision":0},"Item2":{"Major":1,"Minor":3,"Build":0,"Revision":0}})"},
        {"beta", false, "initial - 1.3.0.0, previous - 1.4.0.0, current - NONE",
         R"({"Item1":null,"Item2":{"Major":1,"Minor":3,"Build":0,"Revision":0}})"},
    };
    for (const auto& run : runs) {
        // The temporary run is destroyed at the end of this statement, so the record read below is
        // what it left behind. The expected log texts all differ, so a line from an earlier row
        // can't satisfy a later one.
        EXPECT_EQ(GameRun(*this, run.Version).Versions().IsUpgraded(), run.IsUpgraded) << run.Version;
        EXPECT_THAT(LoggedLines, Contains(std::string("Versions detected: ") + run.LoggedVersions));
        EXPECT_EQ(Read("version_control_storage").ToText(), run.Record);
    }
}

TEST_F(UpgradeTest, RunsDueStepsInOrderUntilTheySucceed) {
    std::vector<std::string> executedSteps;
    using Priority = IUpgradeHelper::PriorityEnum;
    // Declared out of order on purpose. A step is due if its version is above the previous one and
    // not above the current one. Going from 2.0.0 to 2.4.0, that leaves out `old` (2.0.0) and
    // `future` (2.5.0). `first` leads because of its priority, although its version is the highest
    // of the three, and the others follow by version: 2.1.5, then 2.3.0.
    TestStep late("late", {2, 3, 0}, Priority::Medium, executedSteps),
        early("early", {2, 1, 5}, Priority::Medium, executedSteps),
        first("first", {2, 4, 0}, Priority::Highest, executedSteps),
        old("old", {2, 0, 0}, Priority::Medium, executedSteps),
        future("future", {2, 5, 0}, Priority::Medium, executedSteps);
    Steps = {&late, &early, &first, &old, &future};
    // The first start on this phone has no old data to convert, so not even `old` runs.
    EXPECT_TRUE(GameRun(*this, "2.0.0").IsValidated());
    EXPECT_THAT(executedSteps, ElementsAre());

    // A failing step doesn't stop the others.
    late.Outcome = Behaviour::Throws;
    early.Outcome = Behaviour::Fails;
    EXPECT_TRUE(GameRun(*this, "2.4.0").IsValidated());
    EXPECT_THAT(executedSteps, ElementsAre("first", "early", "late"));
    EXPECT_THAT(LoggedLines,
                Contains("Unable to upgrade app to version 2.1.5! UpgradeHelper early failed to execute!"));

    // Failed steps run again at the next start, and so do steps that were interrupted because the game was
    // killed.
    executedSteps.clear();
    early.Outcome = Behaviour::Succeeds;
    late.Outcome = Behaviour::NeverEnds;
    // The recorded version is already 2.4.0, yet the two failed steps are due. `first` succeeded
    // and isn't repeated. The waiting step keeps the game from being validated.
    EXPECT_FALSE(GameRun(*this, "2.4.0").IsValidated());
    EXPECT_THAT(executedSteps, ElementsAre("early", "late"));
    late.Outcome = Behaviour::Succeeds;
    EXPECT_TRUE(GameRun(*this, "2.4.0").IsValidated());
    // By now each step has succeeded, so this second run adds nothing and the list below has just
    // one more "late".
    EXPECT_TRUE(GameRun(*this, "2.4.0").IsValidated());
    EXPECT_THAT(executedSteps, ElementsAre("early", "late", "late"));

    // After a run of an older version, all newer steps are due again.
    executedSteps.clear();
    GameRun(*this, "2.2.0");
    // The previous version is now 2.2.0, so `late` (2.3.0) and `first` (2.4.0) are due although
    // both had succeeded. `early` (2.1.5) is older than that and stays done.
    GameRun(*this, "2.4.0");
    EXPECT_THAT(executedSteps, ElementsAre("first", "late"));

    // A step that failed in one upgrade still runs in the next.
    executedSteps.clear();
    late.Outcome = Behaviour::Fails;
    GameRun(*this, "2.2.0");
    GameRun(*this, "2.4.0");
    late.Outcome = Behaviour::Succeeds;
    // Going from 2.4.0 to 2.5.0, only `future` is due by version. `late` (2.3.0) joins it because
    // it failed last time, and comes first as the older of the two.
    GameRun(*this, "2.5.0");
    EXPECT_THAT(executedSteps, ElementsAre("first", "late", "late", "future"));
}

// If a damaged record were taken for a first start, old data would never be converted.
TEST_F(UpgradeTest, ADamagedVersionRecordIsNotTakenForAFirstStart) {
    GameRun(*this, "1.0.0");
    // This slot shows that the game has run before.
    Write("data1", "{}");
    // Slots are files named after them in the data folder. This text isn't a valid record, so the
    // previous version can't be read from it.
    SafeFile::Write(Phone.DataFolder() + "/version_control_storage.json", "nonsense");
    EXPECT_TRUE(GameRun(*this, "1.4.1").Versions().IsUpgraded());
}

// The version record may be readable next time; until then it isn't known which steps are due.
TEST_F(UpgradeTest, NothingIsUpgradedWhileTheVersionRecordIsUnreadable) {
    std::vector<std::string> executedSteps;
    TestStep step("step", {1, 2, 0}, IUpgradeHelper::PriorityEnum::Medium, executedSteps);
    Steps = {&step};
    // The step's version, 1.2.0, lies above this one, so the step becomes due with the update to
    // 1.4.1.
    GameRun(*this, "1.1.0");
    // This slot shows that the game has run before.
    Write("data1", "{}");
    const std::string path = Phone.DataFolder() + "/version_control_storage.json";
    const std::string record = *SafeFile::Read(path);
    std::filesystem::remove(path);
    // A folder in place of the file makes reading fail although something exists at the path. As
    // it isn't empty, a plain remove can't clear it away either.
    std::filesystem::create_directories(path + "/in the way");
    EXPECT_TRUE(GameRun(*this, "1.4.1").IsValidated());
    std::filesystem::remove_all(path);
    SafeFile::Write(path, record);
    // The version record is encrypted with the device's id.
    Phone.IsIdReadable = false;
    EXPECT_TRUE(GameRun(*this, "1.4.1").IsValidated());
    // The bytes must be unchanged. Had one of these runs recorded 1.4.1, the step would no longer
    // be due once the record can be read again.
    EXPECT_EQ(SafeFile::Read(path), record);
    EXPECT_THAT(executedSteps, ElementsAre());

    Phone.IsIdReadable = true;
    // The record still says 1.1.0, so the step runs now, and only once.
    GameRun(*this, "1.4.1");
    EXPECT_THAT(executedSteps, ElementsAre("step"));
}

// If a step counted as done before its changes were saved, and the game were killed in between, the changes
// would be lost for good.
TEST_F(UpgradeTest, AStepsChangesAreOnDiskBeforeItCountsAsDone) {
    GameRun(*this, "1.0.0");
    Write("data4", R"({"EnergyLimit":55})");
    GameRun run(*this, "1.4.1");
    // The run is still alive here, so nothing that happens only on its destruction can help the
    // two checks.
    EXPECT_FALSE(run.Versions().NeedsStep("Version339UpgradeHelper", {1, 2, 6}));
    // A second `Preferences` object is opened on the same path, because `run.Prefs` could answer
    // from memory.
    EXPECT_TRUE(Preferences(Phone.DataFolder() + "/preferences").Has("config.energylimit"));
}

// If a step were newer than the game, the next update would run it on data that already has its format.
TEST_F(UpgradeTest, NoStepIsNewerThanTheGame) {
    using Corvane::AppModules::Settings::Application::ApplicationSettings;
    std::string version = ApplicationSettings::Instance()->Version;
    GameRun run(*this, version);
    // `Steps` is empty in this test, so these are the steps that the game's own installers bind.
    for (const IUpgradeHelper* step : run.Services.GetAll<IUpgradeHelper>())
        EXPECT_LE(step->EdgeVersion, *Version::Parse(version)) << step->Name;
}

TEST_F(UpgradeTest, ConvertsOldDataToTheCurrentFormat) {
    // The fixture copies only the settings, so the one video and the one stage that the conversion
    // needs are added here.
    SafeFile::Write(Folder / "assets/Databases/VideoDatabase.json", R"({"Items": ["story/videos/Intro"]})");
    SafeFile::Write(Folder / "assets/story/videos/Intro.json",
                    R"({"ResourceId": "intro", "Binding": {"BindingType": "GameStart"}})");
    SafeFile::Write(Folder / "assets/Databases/StagesDatabase.json", R"({"Items": ["stages/First"]})");
    SafeFile::Write(Folder / "assets/stages/First.json",
                    R"({"ResourceId": "first", "ArtifactPartsTotal": 7})");
    auto keys = StorageSettings::Instance();

    // The run leaves a version record of 1.0.0, which makes the conversion steps due in the next
    // one. The old-format records are written after it, so that it can't touch them.
    GameRun(*this, "1.0.0").Prefs.SetInt("IntroVideo", 1);
    Write("data4", R"({"EnergyLimit":55,"FogType":101,"GameCameraSize":8.5,"CanSkipVideo":false})");
    Write("data1", R"({"Currencies":{"Gold":{"Value":{"Currency":1,"Amount":9,"Limit":0}},
                       "Stage1_Artifact":{"Value":{"Currency":120,"Amount":3,"Limit":0}}}})",
          keys->InventoryKey);
    Write("data8", R"({"ActiveVideo":{"Value":null,"HasValue":true},"FinishedVideos":["seen"]})",
          keys->VideoKey);
    Write("Production_00000000-0000-0000-0000-000000000000.json",
          R"({"u":true,"po":{"ir":true,"pr":{"Currency":0,"Amount":0,"Limit":0}},"l":[]})",
          keys->ProgressKey);
    {
        GameRun run(*this, "1.4.1");
        EXPECT_TRUE(run.IsValidated());
    }
    // `Currency` 120 and `Amount` 3 come from `Stage1_Artifact` in "data1", and `Limit` 7 from
    // `ArtifactPartsTotal` of the stage. The other fields are carried over as they were, under a
    // new slot name.
    EXPECT_EQ(Read("storage_1v1", keys->ProgressKey).ToText(),
              R"({"u":true,"po":{"ir":true,"pr":{"Currency":120,"Amount":3,"Limit":7}},"l":[]})");
    // "seen" is kept, and "intro", the `ResourceId` of the video defined above, is added.
    EXPECT_EQ(Read("data8", keys->VideoKey).At("FinishedVideos").ToText(), R"(["seen","intro"])");

    // The next run uses the variables from "data4", except for `FogType`, which `Version305UpgradeHelper` has
    // reset.
    GameRun nextRun(*this, "1.4.1");
    auto& variables = nextRun.Services.Get<RemoteVariables::Variables::RemoteVariablesCatalog>();
    // The catalog is a parameter and not a capture, so the coroutine doesn't depend on the lambda
    // object after it has been suspended.
    auto check = [](RemoteVariables::Variables::RemoteVariablesCatalog& variables) -> Task<> {
        EXPECT_EQ(co_await variables.EnergyLimit.GetAsync(), 55);
        EXPECT_EQ(co_await variables.GameCameraSize.GetAsync(), 8.5f);
        EXPECT_EQ(co_await variables.CanSkipVideo.GetAsync(), false);
        EXPECT_EQ(co_await variables.FogType.GetAsync(), FogTypeEnum::Default);
    };
    Task<> checkTask = check(variables);
    for (int i = 0; i < 100 && !checkTask.IsDone(); ++i) nextRun.Game.GetLoop().Step(0.1);
    // Without this check, a coroutine stuck at one of its awaits would skip the remaining
    // expectations unnoticed.
    EXPECT_TRUE(checkTask.IsDone());
}

TEST_F(UpgradeTest, MovesOldSettingsOnceAndLeavesNewerOnesAlone) {
    // Runs the given version and offers it a single manual step. The result tells whether the
    // planner ran the step, not whether any data changed.
    auto upgrade = [this](const char* version) {
        GameRun run(*this, version);
        SettingsManagerV372ManualUpgrader step(run.Services.Get<IEncryptedObjectStorage>(), run.Prefs, Phone);
        bool hasUpgraded = false;
        auto checkForUpgrades = [](AppVersionPromise versions, IManualUpgradeHelper* step,
                                   bool& hasUpgraded) -> Task<> {
            // The list lives in the coroutine, so it stays valid while `CheckForUpgrades` is
            // waiting.
            std::vector<IManualUpgradeHelper*> steps(1, step);
            hasUpgraded = co_await ManualUpgradePlanner::CheckForUpgrades(versions, steps);
        };
        Task<> checkTask = checkForUpgrades(run.Services.Get<AppVersionPromise>(), &step, hasUpgraded);
        run.Game.GetLoop().Step(0.02);
        EXPECT_TRUE(checkTask.IsDone());
        return hasUpgraded;
    };
    EXPECT_FALSE(upgrade("1.2.0"));
    {
        // The block closes these preferences before the next run opens the same files.
        Preferences old(Phone.DataFolder() + "/preferences");
        old.SetText("FirstLaunchTime", "03/05/2024 14:07:09");
        old.SetText("UUID", "an-id");
        old.SetInt("account.policy", 1);
        old.SetInt("TutorialLevelIndex", 2);
        old.SetText("MessengerLog", "[3,1]");
    }
    EXPECT_TRUE(upgrade("1.3.2"));
    // The launch time is read month first and rewritten in ISO order, 1 becomes true for `policy`,
    // and the text of `MessengerLog` becomes an array. Values missing from the old preferences get
    // defaults, such as -1 for `age`.
    std::string movedSettings =
        R"({"Settings":{"introVideo":{"Value":false,"HasValue":true},)"
        R"("firstLaunch":{"Value":"2024-03-05T14:07:09","HasValue":true}},)"
        R"("Account":{"id":"an-id","age":{"Value":-1,"HasValue":true},"policy":{"Value":true,"HasValue":true}},)"
        R"("Tutorial":{"level":{"Value":2,"HasValue":true},"complete":{"Value":false,"HasValue":true},"dialog":[3,1]}})";
    EXPECT_EQ(Read("data7").ToText(), movedSettings);

    // The settings are already in the new format, but the recorded version is 1.0.0. The game assumes that
    // version if the version record was lost.
    Write("data7", R"({"Settings":{"fx":{"Value":false}}})");
    Write("version_control_storage",
          R"({"Item1":{"Major":1,"Minor":0,"Build":0,"Revision":0},"Item2":null})");
    // By version the step is due and does run, so it has to recognise the new format itself and
    // keep its hands off the record.
    EXPECT_TRUE(upgrade("1.3.2"));
    EXPECT_EQ(Read("data7").ToText(), R"({"Settings":{"fx":{"Value":false}}})");
}
