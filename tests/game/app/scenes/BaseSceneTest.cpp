#include "engine/data/Assets.h"
#include "engine/scene/BoundObject.h"
#include "game/app/App.h"
#include "game/app/scenes/BaseScene.h"
#include "game/app/scenes/ITutorialFlow.h"
#include "game/content/items/StagesDatabase.h"
#include "game/story/requests/ICutsceneManager.h"
#include "game/story/requests/IVideoManager.h"
#include "game/ui/windows/UIManagerModel.h"
#include "tests/game/app/scenes/ThreeStages.h"

#include <gtest/gtest.h>

using namespace Quarro;
using Scenes::Model::CrossSceneDataHolder;
using enum GameSceneEnum;

namespace {

class TestScene : public ComponentOf<TestScene, Scenes::BaseScene> {
public:
    GameSceneEnum SceneType() const override { return CollectionsScene; }
    using BaseScene::LoadInitialGameScene;
};

// Stands in for the managers of videos, cutscenes and the tutorial. The scene asks each in turn whether it
// has something to play: `Asked` records the order, and only `Taker` says yes.
struct Story : IVideoManager, ICutsceneManager, ITutorialFlow {
    bool TryPlay(const IVideoRequest&, VideoRedirectionEnum redirection) override {
        return Take("video to " + EnumText(redirection));
    }
    bool TryPlay(const ICutsceneRequest&, CutsceneLoader*) override { return Take("cutscene"); }
    void Play(const CutsceneItem*, CutsceneLoader*) override {}
    Task<bool> TransferLoadFlow() override { co_return Take("tutorial"); }

    std::string Taker;
    std::string Asked;

private:
    bool Take(const std::string& who) {
        Asked += who + ", ";
        return who == Taker;
    }
};

struct BaseSceneTest : testing::Test {
    BaseSceneTest() {
        Services.Bind<World>().To(Game.GetLoop().GetWorld());
        Services.Bind<AppModel>().To(App::Model());
        Services.Bind<Story>().As<IVideoManager>().As<ICutsceneManager>().As<ITutorialFlow>();
        Services.Bind<UIManagerModel>();
        Services.Bind<FakeCatalogs>().As<ICatalogProvider>();
        Services.Bind<CrossSceneDataHolder>();
    }
    ~BaseSceneTest() override { Game.GetLoop().GetWorld().ReplaceScene(""); }

    ThreeStages Folder;
    Assets Content{Folder / ""};
    App Game{Workers::Mode::Repeatable};
    Container Services;
};

}  // namespace

TEST_F(BaseSceneTest, TheGameStartsWithTheFirstPartOfTheStoryThatIsDue) {
    struct {
        std::string Taker;
        std::optional<GameSceneEnum> Override;
        std::string Asked;
        // The scene that `LoadInitialGameScene` requests. None if the taker requests its own.
        std::optional<GameSceneEnum> Scene;
    } starts[] = {
        {"video to LoadInitialScene", {}, "video to LoadInitialScene, ", {}},
        {"cutscene", {}, "video to LoadInitialScene, cutscene, ", {}},
        {"tutorial", {}, "video to LoadInitialScene, cutscene, tutorial, ", {}},
        {"", {}, "video to LoadInitialScene, cutscene, tutorial, ", MapScene},
        {"tutorial", ShowRoomScene, "video to LoadInitialScene, cutscene, ", ShowRoomScene},
    };
    auto& story = Services.Get<Story>();
    auto& holder = Services.Get<CrossSceneDataHolder>();
    auto& scene = OnNewObject<TestScene>(Services);
    std::optional<GameSceneEnum> asked;
    Subscription asking =
        scene.GetModel().ChangeSceneCommand.Subscribe([&](GameSceneEnum kind) { asked = kind; });
    FakeCatalogs other;
    for (const auto& start : starts) {
        story.Taker = start.Taker;
        story.Asked.clear();
        asked.reset();
        holder.Catalog = nullptr;
        holder.MapData = nullptr;
        Task<> going = scene.LoadInitialGameScene(holder, other.Production().Value(), start.Override);
        for (int frame = 0; frame < 5; ++frame) Game.GetLoop().Step(0.02);
        EXPECT_TRUE(going.IsDone());
        EXPECT_EQ(story.Asked, start.Asked);
        EXPECT_EQ(asked, start.Scene) << start.Taker;
        EXPECT_EQ(holder.Catalog, start.Scene ? other.Production().Value() : nullptr);
        EXPECT_EQ(holder.MapData != nullptr, start.Scene.has_value());
    }
    EXPECT_EQ(holder.MapData->Stage()->ResourceId, holder.Stage->ResourceId);
}

TEST_F(BaseSceneTest, KeepsAnAlreadyChosenCatalogAndStage) {
    auto& holder = Services.Get<CrossSceneDataHolder>();
    OnNewObject<TestScene>(Services);
    EXPECT_EQ(holder.Catalog, Services.Get<ICatalogProvider>().Production().Value());
    EXPECT_EQ(holder.Stage, StagesDatabase::Instance()->First());
    EXPECT_TRUE(holder.Catalog && holder.Stage);

    auto stage = holder.Stage = std::make_shared<const StageItem>();
    FakeCatalogs other;
    auto catalog = holder.Catalog = other.Production().Value();
    OnNewObject<TestScene>(Services);
    EXPECT_EQ(holder.Stage, stage);
    EXPECT_EQ(holder.Catalog, catalog);
}
