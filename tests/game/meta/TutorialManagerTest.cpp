/*
 * Runs a real tutorial manager against the test economy and a level catalogue in memory, and
 * checks when the player is sent to a tutorial level, when a win moves him on and what reaches the
 * disk. The fixture's constructor wires the managers together and lets their loading finish. A
 * test then adds levels, calls `Begin` to run the load flow, and reports results through
 * `FinishLevel` or directly through `Results`. The level that was chosen is read from
 * `CrossSceneData`, and the progress from the saved tutorial settings.
 */
#include "game/app/program/upgrade/VersionControlManager.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/app/storage/CipherUtility.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/catalogs/BuiltInLevelCatalog.h"
#include "game/input/InputModel.h"
#include "game/level/rewards/DropState.h"
#include "game/level/rewards/LevelResultModel.h"
#include "game/meta/TutorialManager.h"
#include "game/story/dialogs/DialogsManager.h"
#include "game/story/messenger/MessengerManager.h"
#include "game/ui/settings/SettingsManager.h"
#include "game/ui/shutters/ShutterModel.h"
#include "tests/game/economy/TestEconomy.h"

#include <gtest/gtest.h>

using namespace Quarro;
using enum GameSceneEnum;

namespace {

// The three properties share one catalogue, so the manager finds the test's levels whichever of
// them it reads.
struct FakeCatalogProvider : IReadonlyCatalogProvider {
    ReadOnlyProperty<CatalogPointer> Local() const override { return Tutorial(); }
    ReadOnlyProperty<CatalogPointer> Production() const override { return Tutorial(); }
    ReadOnlyProperty<CatalogPointer> Tutorial() const override {
        return ReadOnlyProperty<CatalogPointer>(Catalog);
    }
    std::shared_ptr<BuiltInLevelCatalog> Catalog = std::make_shared<BuiltInLevelCatalog>();
};

struct TutorialManagerTest : testing::Test {
    // The order matters: the settings need the promise of the version model, and the tutorial
    // needs the promise of its settings. The economy runs for a second in between, so that these
    // promises can be fulfilled before anything dereferences them.
    TutorialManagerTest() {
        Versions.Construct(Storage(), Economy.Services().Get<Preferences>(), Economy.Phone);
        SavedSettings.Construct(Versions.ModelPromise(), Storage(), Economy.Services().Get<Preferences>(),
                                Economy.Phone);
        Economy.Run(1);
        // The tests expect the levels to be offered in the order in which they were added.
        Levels.Catalog->KeepsOrder = true;
        Model.CurrentScene.Set(MakeHeld<Scenes::SceneModel>(LoadingScene));
        TutorialSettingsPromise settings = SavedSettings.GetTutorialSettingsAsync();
        Tutorial.Construct(settings, Economy.Services().Get<IWalletToolsetProvider>(), Levels, CrossSceneData,
                           Model, Results, Shutters, Dialogs, Messenger, Input,
                           Economy.Services().Get<InventoryManager>(), SavedSettings);
    }
    void AddLevel(const std::string& id, const std::string& asset) {
        Levels.Catalog->Levels.push_back({id, {"levels/" + asset}});
    }
    // Returns whether the player was sent to a tutorial level.
    bool Begin() {
        bool isStarted = false;
        auto runLoadFlow = [](TutorialManager& tutorial, bool& result) -> Task<> {
            result = co_await tutorial.TransferLoadFlow();
        };
        // The coroutine gets its data as parameters, because a lambda's captures wouldn't be kept
        // in the coroutine's own frame. `isStarted` outlives the task that writes to it, and stays
        // false if the flow doesn't end within the two seconds.
        Task<> task = runLoadFlow(Tutorial, isStarted);
        Economy.Run(2);
        return isStarted;
    }
    // A win is announced by `WinStored` before its result is published, while a failure has no
    // such signal. The saving test sends `WinStored` alone and still finds the progress on disk.
    void FinishLevel(LevelResultEnum result) {
        if (result == LevelResultEnum::Success) Results.WinStored.Next();
        Results.LastResult.Publish(
            std::make_shared<const LevelResult>(result, LevelRewardContainer(), Drops, 0, 0));
        Economy.Run(2);
    }
    IEncryptedObjectStorage& Storage() { return Economy.Services().Get<IEncryptedObjectStorage>(); }
    // This dereferences the promise's value without a check, so it works only once the settings
    // have been loaded, as the constructor ensures.
    TutorialSettingsModel& Settings() { return **SavedSettings.GetTutorialSettingsAsync().TryGet(); }
    int NextLevelIndex() { return Settings().TutorialCurrentLevelIndex.Value(); }

    TestEconomy Economy;
    VersionControl::VersionControlManager Versions;
    SettingsManager SavedSettings;
    FakeCatalogProvider Levels;
    Scenes::Model::CrossSceneDataHolder CrossSceneData;
    AppModel Model;
    LevelResultModel Results;
    ShutterModel Shutters;
    DialogsManager Dialogs;
    MessengerManager Messenger;
    InputModel Input;
    DropState Drops;
    TutorialManager Tutorial;
};

}  // namespace

// Only a win in the tutorial itself counts. Levels that can't be loaded are skipped.
TEST_F(TutorialManagerTest, AWinLeadsToTheNextLevel) {
    AddLevel("aa17f04c-81f9-4715-8ca0-1e94aaecf795", "01-good-morning");
    // No asset has this name, so the level is passed over. After the first win the index is 1, yet
    // the level that gets loaded is the third one added here.
    AddLevel("b", "there-is-none");
    AddLevel("c9cfd599-bb46-4619-8e6b-710a1182c27f", "02-good-earth");
    EXPECT_TRUE(Begin());
    EXPECT_EQ(CrossSceneData.LevelData->Meta.Label, "Good Morning");
    // Winning a level on the map doesn't advance the tutorial.
    FinishLevel(LevelResultEnum::Success);
    EXPECT_EQ(NextLevelIndex(), 0);
    // From here on the same successful result counts, because the current scene is now the
    // tutorial's.
    Model.CurrentSceneEnum.Set(TutorialLevelScene);
    FinishLevel(LevelResultEnum::Fail);
    EXPECT_EQ(NextLevelIndex(), 0);
    FinishLevel(LevelResultEnum::Success);
    EXPECT_EQ(NextLevelIndex(), 1);
    EXPECT_EQ(CrossSceneData.LevelData->Meta.Label, "Good Earth");
    EXPECT_FALSE(Settings().TutorialCompleted.Value());
    // This was the last level that could be loaded, so its win completes the tutorial, and the
    // next load flow no longer sends the player there.
    FinishLevel(LevelResultEnum::Success);
    EXPECT_TRUE(Settings().TutorialCompleted.Value());
    EXPECT_FALSE(Begin());
}

// A tutorial level can't be played again. If its win were saved without its gold and the battery then died,
// the gold would be lost.
TEST_F(TutorialManagerTest, SavesAWinTogetherWithItsGold) {
    AddLevel("aa17f04c-81f9-4715-8ca0-1e94aaecf795", "01-good-morning");
    AddLevel("c9cfd599-bb46-4619-8e6b-710a1182c27f", "02-good-earth");
    Begin();
    Model.CurrentSceneEnum.Set(TutorialLevelScene);
    Economy.Wallet().Add(CurrencyAmount::Gold(1), false);
    // Leaves time for the usual delayed save of the first gold. The 18 that follow are then still
    // unsaved when the win comes.
    Economy.Run(5);
    Economy.Wallet().Add(CurrencyAmount::Gold(18), false);
    Results.WinStored.Next();
    // This is too short for the usual delayed save, so the win itself must have saved both files.
    Economy.Run(0.25);

    // Reads the file and not the models, which would show the new values even if nothing had been
    // saved. The file must exist, since the result of `Read` is dereferenced unchecked. The
    // settings are encrypted with the phone's id, the inventory with a key of its own.
    auto readStored = [this](const char* slot, const std::string& key) {
        const std::string file = Economy.Phone.DataFolder() + "/" + slot + ".json";
        return Json::Parse(CipherUtility::Decrypt(*SafeFile::Read(file), key));
    };
    const Json settings = readStored(SettingsManager::StorageName, Economy.Phone.Id());
    EXPECT_EQ(settings.At("Tutorial").At("level").At("Value"), Json(1));
    const Json inventory = readStored(InventoryManager::SlotName, InventoryManager::EncryptionKey());
    // 1 + 18 = 19. An inventory file from before the win would lack the 18.
    EXPECT_EQ(inventory.At("Currencies").At("Gold").At("Value").At("Amount"), Json(19));
}

TEST_F(TutorialManagerTest, IsCompleteIfNoLevelCanBeLoaded) {
    AddLevel("a", "there-is-none");
    EXPECT_FALSE(Begin());
    // Completing the tutorial here keeps the player from being held up by levels that don't load.
    EXPECT_TRUE(Settings().TutorialCompleted.Value());
}
