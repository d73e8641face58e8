#include "engine/data/Assets.h"
#include "game/app/App.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/catalogs/BuiltInLevelCatalog.h"
#include "game/input/InputModel.h"
#include "game/level/rewards/DropState.h"
#include "game/level/rewards/LevelResultModel.h"
#include "game/meta/TutorialManager.h"
#include "game/story/dialogs/DialogsManager.h"
#include "game/story/messenger/MessengerManager.h"
#include "game/ui/shutters/ShutterModel.h"

#include <gtest/gtest.h>

using namespace Quarro;
using enum GameSceneEnum;

namespace {

struct SomeTutorial : IReadonlyCatalogProvider {
    ReadOnlyProperty<CatalogPointer> Local() const override { return Tutorial(); }
    ReadOnlyProperty<CatalogPointer> Production() const override { return Tutorial(); }
    ReadOnlyProperty<CatalogPointer> Tutorial() const override {
        return ReadOnlyProperty<CatalogPointer>(Catalog);
    }
    std::shared_ptr<BuiltInLevelCatalog> Catalog = std::make_shared<BuiltInLevelCatalog>();
};

struct TutorialManagerTest : testing::Test {
    TutorialManagerTest() {
        Saved.Set(&Settings);
        Levels.Catalog->KeepsOrder = true;
        Game.CurrentScene.Set(MakeHeld<Scenes::SceneModel>(LoadingScene));
        Tutorial.Construct(Saved, Wallet, Levels, Holder, Game, Results, Shutters, Dialogs, Messenger, Input);
    }
    void AddLevel(const std::string& id, const std::string& asset) {
        Levels.Catalog->Levels.push_back({id, {"levels/" + asset}});
    }
    bool Begin() {
        bool isTaken = false;
        auto begin = [](TutorialManager& tutorial, bool& result) -> Task<> {
            result = co_await tutorial.TransferLoadFlow();
        };
        Task<> beginning = begin(Tutorial, isTaken);
        Pass();
        return isTaken;
    }
    void Pass() {
        for (int i = 0; i < 10; ++i) Root.GetLoop().Step(0.02);
    }
    void End(LevelResultEnum result) {
        if (result == LevelResultEnum::Success) Results.Won.Next();
        Results.LastResult.Publish(
            std::make_shared<const LevelResult>(result, LevelRewardContainer(), Drops, 0, 0));
        Pass();
    }
    int Next() { return Settings.TutorialCurrentLevelIndex.Value(); }

    Assets Content{"assets"};
    App Root{Workers::Mode::Repeatable};
    TutorialSettingsModel Settings;
    TutorialSettingsPromise Saved;
    IWalletToolsetProvider Wallet;
    SomeTutorial Levels;
    Scenes::Model::CrossSceneDataHolder Holder;
    AppModel Game;
    LevelResultModel Results;
    ShutterModel Shutters;
    DialogsManager Dialogs;
    MessengerManager Messenger;
    InputModel Input;
    DropState Drops;
    TutorialManager Tutorial;
};

}  // namespace

// Only a level of the tutorial that was won leads to the next one, and one that can't be loaded holds nobody
// up.
TEST_F(TutorialManagerTest, GoesOnWhenALevelIsWon) {
    AddLevel("aa17f04c-81f9-4715-8ca0-1e94aaecf795", "01-good-morning");
    AddLevel("b", "there-is-none");
    AddLevel("c9cfd599-bb46-4619-8e6b-710a1182c27f", "02-good-earth");
    EXPECT_TRUE(Begin());
    EXPECT_EQ(Holder.LevelData->Meta.Label, "Good Morning");
    // On the map.
    End(LevelResultEnum::Success);
    EXPECT_EQ(Next(), 0);
    Game.CurrentSceneEnum.Set(TutorialLevelScene);
    End(LevelResultEnum::Fail);
    EXPECT_EQ(Next(), 0);
    End(LevelResultEnum::Success);
    EXPECT_EQ(Next(), 1);
    EXPECT_EQ(Holder.LevelData->Meta.Label, "Good Earth");
    EXPECT_FALSE(Settings.TutorialCompleted.Value());
    End(LevelResultEnum::Success);
    EXPECT_TRUE(Settings.TutorialCompleted.Value());
    EXPECT_FALSE(Begin());
}

TEST_F(TutorialManagerTest, IsOverWhereThereIsNothingToLearn) {
    AddLevel("a", "there-is-none");
    EXPECT_FALSE(Begin());
    EXPECT_TRUE(Settings.TutorialCompleted.Value());
}
