#include "engine/data/SafeFile.h"
#include "engine/device/SimulatedDevice.h"
#include "game/app/App.h"
#include "game/app/program/upgrade/AppValidationModel.h"
#include "game/app/storage/PersistentEncryptedObjectStorage.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/items/StagesDatabase.h"
#include "game/map/progress/ProgressManager.h"
#include "tests/game/app/scenes/ThreeStages.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct ProgressManagerTest : testing::Test {
    ThreeStages Folder;
    SimulatedDevice Phone{Folder / "slots"};
    Assets Content{Folder / ""};
    std::optional<App> Game;
    std::optional<Container> Services;

    ProgressManagerTest() {
        Folder.Write("Settings/Quarro.StorageSettings.json", R"({"ProgressKey": "0123456789abcdef"})");
        Start();
    }
    void Start() {
        Services.reset();
        Game.reset();
        Game.emplace(Workers::Mode::Repeatable);
        Services.emplace();
        Services->Bind<Device>().To(Phone);
        Services->Bind<PersistentEncryptedObjectStorage>().As<IEncryptedObjectStorage>();
        Services->Bind<AppValidationModel>().As<IAppValidationModel>();
        Services->Bind<FakeCatalogs>().As<IReadonlyCatalogProvider>();
        Services->Bind<ProgressManager>();
        Services->Get<AppValidationModel>().SetValidated();
        Services->Get<ProgressManager>();
        Run(0.1);
    }
    void Run(double seconds) {
        for (; seconds > 0; seconds -= 0.05) Game->GetLoop().Step(0.05);
    }
    MapProgressModel& Map(int stageIndex) {
        auto catalog = Services->Get<IReadonlyCatalogProvider>().Production().Value();
        auto maps = Services->Get<ProgressManager>().GetAllMapsAsync(catalog);
        return *maps.operator co_await().await_resume()[stageIndex].Value();
    }
    bool IsSaved(const std::string& progressId) {
        return SafeFile::Read(Phone.DataFolder() + "/" + progressId + ".json").has_value();
    }
    IEncryptedObjectStorage& Storage() { return Services->Get<IEncryptedObjectStorage>(); }
    void CompletePortal(int stageIndex) {
        Map(stageIndex).MergeProgress(PortalProgressData{true, {CurrencyEnum::Stage1_Artifact, 3, 3}});
    }
};

}  // namespace

TEST_F(ProgressManagerTest, CompletePortalOpensTheNextStageForGood) {
    EXPECT_TRUE(Map(0).IsUnlocked.Value());
    EXPECT_FALSE(Map(1).IsUnlocked.Value());
    // Finding the portal doesn't complete it, even in a stage without an artifact.
    Map(0).SetPortalRevealed(true);
    EXPECT_FALSE(Map(1).IsUnlocked.Value());
    CompletePortal(0);
    EXPECT_TRUE(Map(1).IsUnlocked.Value());
    EXPECT_FALSE(Map(2).IsUnlocked.Value());
    Run(2.5);
    Start();
    EXPECT_TRUE(Map(1).IsUnlocked.Value());
}

// Deleted progress stays deleted, even if it had just changed; later changes are saved again.
TEST_F(ProgressManagerTest, ProgressStartsOverAfterAResetAndIsSavedAgain) {
    CompletePortal(0);
    Run(2.5);
    EXPECT_TRUE(IsSaved("b"));
    Map(1).BuyCell({9, 9});
    Run(0.2);
    Services->Get<ProgressManager>().DeleteProgressAsync().operator co_await().await_resume();
    EXPECT_FALSE(Map(1).IsUnlocked.Value());
    EXPECT_TRUE(Map(0).IsUnlocked.Value());
    Run(5);
    EXPECT_FALSE(IsSaved("b"));

    Map(1).BuyCell({4, 4});
    Run(2.5);
    Start();
    EXPECT_EQ(Map(1).GetSize(), Vector2Int(5, 5));
}

TEST_F(ProgressManagerTest, FieldsOfLaterVersionsStayWithTheirLevel) {
    // Wait until the initial record has been saved, or it would overwrite the one written here.
    Run(2.5);
    Storage().WriteAsync("a",
                         Json::Parse(R"({"u":true,"lv":[{"i":"one","s":2,"medals":["gold"]},{"i":"two"}]})"),
                         ProgressManager::EncryptionKey());
    Start();
    Map(0).Levels.Remove("two");
    Map(0).MergeProgress(LevelProgressData::CreatePlayedNonCompleted("new", 1));
    Run(2.5);
    Start();
    auto readTask = Storage().ReadAsync<Json>("a", ProgressManager::EncryptionKey());
    const Json record = std::move(readTask).operator co_await().await_resume();
    std::string medals;
    for (const Json& level : record.At("lv").AsList()) {
        if (const Json* levelMedals = level.Find("medals"))
            medals += level.At("i").AsText() + levelMedals->ToText();
    }
    EXPECT_EQ(medals, R"(one["gold"])");
}

// Without its progress, a map looks new, and the player may pay again for things that he already has. So the
// purse mustn't be saved either.
TEST_F(ProgressManagerTest, NothingIsSavedIfTheProgressCannotBeRead) {
    // A folder in place of the file makes the progress unreadable.
    std::filesystem::create_directories(Phone.DataFolder() + "/b.json");
    Start();
    EXPECT_FALSE(*Storage().WriteAsync("purse", 1).TryGet());
}
