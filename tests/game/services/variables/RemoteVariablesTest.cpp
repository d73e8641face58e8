/*
 * Plays whole runs of the game against a simulated server to check which value a remote variable
 * gets, and when. A GameRun wires fakes and real services into a container and steps the game loop
 * while a task is awaited. The fixture keeps the device and the folder, so what one run stores is
 * there for the next. Starting a run ends the previous one, which makes references taken from it
 * invalid. Once a variable has been read, its answer holds until the run ends.
 */
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/Preferences.h"
#include "engine/data/SafeFile.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/device/StandInRemoteConfig.h"
#include "engine/flow/Operators.h"
#include "engine/inject/Container.h"
#include "game/app/App.h"
#include "game/app/storage/IAppValidationModel.h"
#include "game/app/storage/PersistentEncryptedObjectStorage.h"
#include "game/services/analytics/IAnalyticsProfile.h"
#include "game/services/variables/ObjectStorage.h"
#include "game/services/variables/RemoteVariablesCatalog.h"
#include "game/services/variables/RemoteVariablesInstaller.h"
#include "tests/engine/data/TestFolder.h"

#include <limits>

#include <gtest/gtest.h>

using namespace Engine;
using namespace RemoteVariables;
using Quarro::FogTypeEnum;

namespace {

struct FakeValidation : Quarro::IAppValidationModel {
    explicit FakeValidation(ReadOnlyProperty<bool> isDone) : IsDone(isDone) {}
    ReadOnlyProperty<bool> IsDone;
    ReadOnlyProperty<bool> IsValidated() const override { return IsDone; }
    // Ends with the first true. While the property is false the task stays open, which lets a test
    // hold back the reading of variables.
    Task<void> ValidationPromise() const override {
        co_await First(IsDone | Where([](bool isDone) { return isDone; }));
    }
};

struct FakeProfile : Corvane::Analytics::IAnalyticsProfile {
    std::map<std::string, std::string> Properties;
    bool Fails = false;
    void Set(const std::string& name, const Corvane::Analytics::PropertyValue& value) override {
        if (Fails) throw std::runtime_error("no analytics");
        Properties[name] = std::get<std::string>(value);
    }
    void SetOnce(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
};

// Only the key lookup fails. The server's answer still arrives, so the error strikes while a
// variable is being read.
struct UnreliableRemoteConfig : StandInRemoteConfig {
    using StandInRemoteConfig::StandInRemoteConfig;
    bool Fails = false;
    bool HasKey(const std::string& key) const override {
        if (Fails) throw std::runtime_error("no server");
        return StandInRemoteConfig::HasKey(key);
    }
};

// One run of the game.
struct GameRun {
    GameRun(Device& device, const TestFolder& folder, bool isValidated)
        : IsValidated(isValidated),
          Prefs(folder / "preferences"),
          Config(folder / "server.json", folder / "copy.json") {
        // These objects belong to the GameRun and are declared before Services, so the container
        // is destroyed before them.
        Services.Bind<Device>().To(device);
        Services.Bind<Preferences>().To(Prefs);
        Services.Bind<RemoteConfig>().To(Config);
        Services.Bind<Quarro::IAppValidationModel>().To(Validation);
        Services.Bind<Corvane::Analytics::IAnalyticsProfile>().To(AnalyticsProfile);
        Services.Bind<Quarro::PersistentEncryptedObjectStorage>().As<Quarro::IEncryptedObjectStorage>();
        Installers::RemoteVariablesInstaller().InstallBindings(Services);
        Services.Start();
    }
    RemoteVariablesManager& Manager() { return Services.Get<RemoteVariablesManager>(); }
    Variables::RemoteVariablesCatalog& Catalog() { return Services.Get<Variables::RemoteVariablesCatalog>(); }

    // Steps the game until the answer is there. `SecondsWaited` then says how long that took.
    template <class T>
    T Await(Task<T> task) {
        SecondsWaited = 0;
        // 0.125 is a power of two, so the sums are exact and tests can compare the wait for
        // equality. A task that is already done costs no step and leaves the wait at 0.
        for (; !task.IsDone() && SecondsWaited < 10; SecondsWaited += 0.125) Game.GetLoop().Step(0.125);
        // The coroutine only serves to get at the result. A finished task lets it run to its end
        // at once; after 10 s without a result, the answer stays T{}.
        T answer{};
        auto receive = [](Task<T> task, T& answer) -> Task<> { answer = co_await task; };
        Task<> receiving = receive(std::move(task), answer);
        return answer;
    }

    App Game{Workers::Mode::Repeatable};
    Property<bool> IsValidated;
    Preferences Prefs;
    UnreliableRemoteConfig Config;
    FakeValidation Validation{IsValidated};
    FakeProfile AnalyticsProfile;
    Container Services;
    double SecondsWaited = 0;
};

struct RemoteVariablesTest : testing::Test {
    // From the next run on, the server sends these values.
    void SetRemoteValues(const Json::Object& texts, double delaySeconds = 0) {
        Json answer;
        answer.Add("ArrivesAfterSeconds", delaySeconds);
        answer.Add("Texts", texts);
        SafeFile::Write(Folder / "server.json", answer.ToText());
    }
    // Deletes the values that earlier runs have stored, and their copy of the server's answer.
    void Reinstall() {
        _run.reset();
        for (const char* file : {"preferences", "copy.json"}) SafeFile::Remove(Folder / file);
    }
    GameRun& Start(bool isValidated = true) {
        // Ending the old run writes its pending values, which has to happen before the new run
        // reads them.
        _run.reset();
        return _run.emplace(Phone, Folder, isValidated);
    }

    Assets Content{"assets"};
    TestFolder Folder;
    SimulatedDevice Phone{Folder / "slots"};

private:
    // Declared last, so the run ends while the phone, the folder and the assets still exist.
    std::optional<GameRun> _run;
};

constexpr float NoTimeout = std::numeric_limits<float>::infinity();

}  // namespace

TEST_F(RemoteVariablesTest, DeviceKeepsItsValue) {
    // IsNew marks the runs in which the answer may change. In the third, 3 and 5 have equal
    // weights and either may be drawn; the unreadable text after it leaves that draw alone. With
    // 1:3:C;1:5:C the number stays and only its label changes, so 3:A becomes 3:C. In the last run
    // only 7 is offered, so the kept number is given up.
    struct {
        const char* Text;  // null: no network
        int Default;
        std::set<std::string> AllowedAnswers;
        bool IsNew = false;
    } runs[] = {
        {nullptr, 4, {"4"}, true},
        // The default of the first run has become this device's value.
        {"", 9, {"4"}},
        {"1:3:A;1:5:B", 9, {"3:A", "5:B"}, true},
        {"garbage", 9, {"3:A", "5:B"}},
        {"1:3:C;1:5:C", 9, {"3:C", "5:C"}},
        {nullptr, 9, {"3:C", "5:C"}},
        {"7", 9, {"7"}, true},
    };
    int previousAnswer = 0;
    for (auto& [text, def, allowedAnswers, isNew] : runs) {
        if (text) {
            SetRemoteValues({{"Number", text}});
        } else {
            SafeFile::Remove(Folder / "server.json");
            // The copy has to go too, or the last configuration would answer in place of the
            // missing network.
            SafeFile::Remove(Folder / "copy.json");
        }
        GameRun& run = Start();
        int answer = run.Await(run.Manager().GetIntAsync("Number", def));
        std::string analyticsText = run.AnalyticsProfile.Properties["Number"];
        EXPECT_TRUE(allowedAnswers.contains(analyticsText))
            << analyticsText << " from " << (text ? text : "nowhere");
        // Every number in the table has one digit, so the first character is the value without its
        // label.
        EXPECT_EQ(std::to_string(answer), analyticsText.substr(0, 1));
        EXPECT_TRUE(isNew || answer == previousAnswer) << analyticsText;
        previousAnswer = answer;
    }
}

// The server answers after `DelaySeconds`, plus one frame of 0.125 s. A `Timeout` of -1 means the default,
// 1 s.
TEST_F(RemoteVariablesTest, WaitingEndsAtTheTimeout) {
    struct {
        double DelaySeconds;
        float Timeout;
        int Answer;
        double Wait;
    } cases[] = {
        {0, -1, 8, 0.125}, {0.5, -1, 8, 0.625}, {5, -1, 1, 1}, {5, 0.25, 1, 0.25}, {3, NoTimeout, 8, 3.125}};
    for (auto& [delaySeconds, timeout, expected, wait] : cases) {
        // A time scale of 0 pauses the game, but the wait must still end.
        for (float timeScale : {1.f, 0.f}) {
            SetRemoteValues({{"Number", "8"}}, delaySeconds);
            // Without this, the value kept from the case before could decide the answer.
            Reinstall();
            GameRun& run = Start();
            run.Game.GetLoop().Time().SetTimeScale(timeScale);
            EXPECT_EQ(run.Await(run.Manager().GetIntAsync("Number", 1, timeout)), expected) << delaySeconds;
            EXPECT_EQ(run.SecondsWaited, wait) << delaySeconds;
            // Remote values that arrive later don't change the answer of this run.
            run.Game.GetLoop().Step(6);
            // The other default, 2, shows that the first answer is reused.
            EXPECT_EQ(run.Await(run.Manager().GetIntAsync("Number", 2)), expected);
            EXPECT_EQ(run.SecondsWaited, 0);
        }
    }
}

// Callers wait for the answer, so there must always be one.
TEST_F(RemoteVariablesTest, FailingServicesStillLeaveAnAnswer) {
    SetRemoteValues({{"Number", "8"}});
    GameRun& run = Start();
    run.AnalyticsProfile.Fails = true;
    EXPECT_EQ(run.Await(run.Manager().GetIntAsync("Number", 1)), 8);
    // Number already has its answer in this run, so a new name is needed to reach the failing
    // lookup.
    run.Config.Fails = true;
    EXPECT_EQ(run.Await(run.Manager().GetIntAsync("Other", 1)), 1);
    EXPECT_LT(run.SecondsWaited, 2);
}

TEST_F(RemoteVariablesTest, EmptyConfigurationEndsTheWait) {
    // A configuration without texts and an empty file both count as an answer: the wait ends after
    // one frame and not after the 1 s timeout.
    for (const char* answer : {R"({"Texts": {}})", ""}) {
        SafeFile::Write(Folder / "server.json", answer);
        GameRun& run = Start();
        EXPECT_EQ(run.Await(run.Manager().GetIntAsync("Number", 1)), 1);
        EXPECT_EQ(run.SecondsWaited, 0.125) << answer;
    }
}

TEST_F(RemoteVariablesTest, OfflineStartUsesTheLastConfiguration) {
    SetRemoteValues({{"Number", "8"}});
    GameRun& onlineRun = Start();
    // Two frames let the configuration arrive and be copied. Number isn't read in this run, so the
    // 8 below comes from that copy and not from a stored value.
    for (int i = 0; i < 2; ++i) onlineRun.Game.GetLoop().Step(0.1);
    SafeFile::Remove(Folder / "server.json");
    GameRun& run = Start();
    EXPECT_EQ(run.Await(run.Manager().GetIntAsync("Number", 1)), 8);
    // The copy is used only when the wait for the server has run out.
    EXPECT_EQ(run.SecondsWaited, 1);
}

TEST_F(RemoteVariablesTest, WaitsForTheUpgradeOfSavedData) {
    SetRemoteValues({});
    GameRun& run = Start(false);
    Task<int> answer = run.Manager().GetIntAsync("Number", 1);
    // An empty configuration would end the wait after one frame, so it is the missing validation
    // that still holds the task after 0.5 s.
    run.Game.GetLoop().Step(0.5);
    EXPECT_FALSE(answer.IsDone());
    // The value is stored while the request waits. The answer is 5 and not the default 1, so
    // storage is read only after validation.
    run.Manager().SetToLocalStorage("Number", 5);
    run.IsValidated.Set(true);
    EXPECT_EQ(run.Await(std::move(answer)), 5);
}

TEST_F(RemoteVariablesTest, ValuesOfADifferentDeviceAreIgnored) {
    Start().Manager().SetToLocalStorage("GameCameraSize", 5.f);
    Phone.DeviceId = "another";
    GameRun& run = Start();
    // 3.25 is the default in assets/Settings/Variables.
    EXPECT_EQ(run.Await(run.Catalog().GameCameraSize.GetAsync()), 3.25f);
}

TEST_F(RemoteVariablesTest, ValuesOfADifferentTypeAreIgnored) {
    RemoteVariablesManager& manager = Start().Manager();
    manager.SetToLocalStorage("Size", 2.5f);
    manager.SetToLocalStorage("Fog", 1);
    GameRun& run = Start();
    // The storage itself could turn 2.5 into an int, but the manager doesn't accept a value stored
    // as another type and takes the default.
    EXPECT_EQ(run.Await(run.Manager().GetIntAsync("Size", 7)), 7);
    EXPECT_FALSE(run.Await(run.Manager().GetBoolAsync("Fog", false)));
}

TEST_F(RemoteVariablesTest, ReadingANameAsADifferentTypeLogsAnError) {
    SetRemoteValues({{"Fog", "101"}});
    GameRun& run = Start();
    Task<FogTypeEnum> fog = run.Manager().GetEnumAsync("Fog", FogTypeEnum::Default);
    Task<int> number = run.Manager().GetIntAsync("Fog", 5);
    EXPECT_EQ(run.Await(std::move(fog)), FogTypeEnum::AB_FogBlack);
    EXPECT_EQ(run.Await(std::move(number)), 101);
    std::string loggedText;
    int listenerId = Log::Listen([&](const LogLine& line) { loggedText = line.Text; });
    // The float request is logged as an error but still gets the value 101, not its default of 5.
    EXPECT_EQ(run.Await(run.Manager().GetFloatAsync("Fog", 5)), 101.f);
    EXPECT_EQ(loggedText, "Unable to reuse cached promise for variable Fog of type float.");
    Log::StopListening(listenerId);
}

TEST_F(RemoteVariablesTest, CatalogVariablesCanBeReadAndSet) {
    SetRemoteValues({{"SkipCutscene_intro", "true"}});
    GameRun& run = Start();
    const auto& variables = run.Catalog();
    EXPECT_EQ(run.Await(variables.EnergyLimit.GetAsync()), 40);
    // The suffix is added to the name, giving the key SkipCutscene_intro that the server sends.
    EXPECT_TRUE(run.Await(variables.SkipCutscene.WithSuffix("_intro").GetAsync()));
    EXPECT_FALSE(run.Await(variables.SkipCutscene.WithSuffix("_other").GetAsync()));
    variables.EnergyLimit.SetLocal(50);
    variables.FogType.SetLocal(FogTypeEnum::Artifact);
    // 40 was read before SetLocal, so it holds until this run ends.
    EXPECT_EQ(run.Await(variables.EnergyLimit.GetAsync()), 40);

    GameRun& nextRun = Start();
    EXPECT_EQ(nextRun.Await(nextRun.Catalog().EnergyLimit.GetAsync()), 50);
    EXPECT_EQ(nextRun.Await(nextRun.Catalog().EnergyLimit.GetDefaultAsync()), 40);
    EXPECT_EQ(nextRun.Await(nextRun.Catalog().FogType.GetAsync()), FogTypeEnum::Artifact);
}

TEST_F(RemoteVariablesTest, AnyTextGivesAValueOrTheDefault) {
    static constexpr std::string_view Pieces[] = {
        "1:3", "2:5:A", ";", ";", ":", " ", "-", "(7)", "2.5", "e9", ",", "\u00a4", "x", "9999999999", "\n"};
    // Print nothing: thousands of these texts are invalid, and each logs an error.
    Log::SetPrintLevel(static_cast<LogLevel>(99));
    Json::Object texts;
    for (int i = 0; i < 10'000; ++i) {
        std::string text;
        // Range leaves out its upper bound, so a text has 0 to 8 pieces and the index stays inside
        // Pieces.
        for (int length = Random::Gameplay().Range(0, 9); length > 0; --length)
            text += Pieces[Random::Gameplay().Range(0, static_cast<int>(std::size(Pieces)))];
        texts.push_back({"N" + std::to_string(i), text});
    }
    SetRemoteValues(texts);
    GameRun& run = Start();
    run.Game.GetLoop().Step(0.1);
    int validTextCount = 0;
    for (const Json::Member& member : texts) {
        int answer = run.Await(run.Manager().GetIntAsync(member.Name, 12345));
        // No piece contains a 4, so 12345 can only be the default.
        if (answer != 12345) ++validTextCount;
        EXPECT_EQ(run.SecondsWaited, 0);
    }
    // Of the 10,000 texts, some must have been valid and some not.
    EXPECT_GT(validTextCount, 500);
    EXPECT_LT(validTextCount, 9'500);
    Log::SetPrintLevel(LogLevel::Info);
}

TEST_F(RemoteVariablesTest, BurstsOfChangesAreWrittenOnce) {
    GameRun& run = Start();
    auto& slots = run.Services.Get<Quarro::IEncryptedObjectStorage>();
    // Opens another storage on the same slots, which sees only what has been written so far.
    auto open = [&] {
        auto storage = std::make_unique<Storage::ObjectStorage>("variables", slots, Phone);
        Task<> initialization = storage->Initialize();
        EXPECT_TRUE(initialization.IsDone());
        return storage;
    };
    auto storage = open();
    EXPECT_FALSE(storage->HasValue("Fog"));
    // Changes are written 2 s after the last one, but at most 4 s after the first.
    for (int i = 0; i < 3; ++i) {
        storage->Set<int>("Fog", {100 + i, "B"});
        run.Game.GetLoop().Step(1);
    }
    storage->Set<float>("Size", {7.5f, ""});
    // 3 s have passed: no pause has lasted 2 s and the first change is less than 4 s old, so
    // nothing is written yet. The next step goes past the 4 s limit.
    EXPECT_FALSE(open()->HasValue("Fog"));
    run.Game.GetLoop().Step(2);

    auto reopenedStorage = open();
    // Only the last of the three values, 102, is left. Further down, an empty label comes back as
    // none, 7.5 is rounded to 8 as an int, and 102 counts as true.
    EXPECT_EQ(reopenedStorage->Get<int>("Fog"), (LabeledValue<int>{102, "B"}));
    EXPECT_EQ(reopenedStorage->Get<float>("Size"), (LabeledValue<float>{7.5f, std::nullopt}));
    EXPECT_EQ(reopenedStorage->Get<int>("Size").Value, 8);
    EXPECT_TRUE(reopenedStorage->Get<bool>("Fog").Value);
    EXPECT_ANY_THROW(reopenedStorage->Get<int>("Other"));
    // Destroying the storage writes pending values.
    reopenedStorage->Set<int>("Late", {1, std::nullopt});
    reopenedStorage.reset();
    EXPECT_TRUE(open()->HasValue("Late"));
}
