/*
 * Checks how a scene picks what the player sees first, and how it fills the data shared between
 * scenes. `TestScene` makes the loading method callable, while `Story` answers for videos,
 * cutscenes and the tutorial and notes the order in which it is asked. Scene and tests get the
 * same `Story` and `CrossSceneDataHolder` from the container, so a test sets up the answers, lets
 * the scene load and then inspects both objects.
 */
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
    // Differs from the scenes expected in the tests, so a request can't be mistaken for the
    // scene's own kind.
    GameSceneEnum SceneType() const override { return CollectionsScene; }
    using BaseScene::LoadInitialGameScene;
};

// Stands in for the managers of videos, cutscenes and the tutorial. The scene asks each in turn whether it
// has something to play: `AskedParts` records the order, and only `DuePart` says yes.
struct Story : IVideoManager, ICutsceneManager, ITutorialFlow {
    // The redirection is part of the recorded text, so the tests also see where the game would go
    // after the video.
    bool TryPlay(const IVideoRequest&, VideoRedirectionEnum redirection) override {
        return Ask("video to " + EnumText(redirection));
    }
    bool TryPlay(const ICutsceneRequest&, CutsceneLoader*) override { return Ask("cutscene"); }
    void Play(const CutsceneItem*, CutsceneLoader*) override {}
    Task<bool> TransferLoadFlow() override { co_return Ask("tutorial"); }

    std::string DuePart;
    std::string AskedParts;

private:
    // The part is recorded before the answer is given, so the one that says yes is on the list
    // too. A `DuePart` that names none of the parts means that nothing is due.
    bool Ask(const std::string& part) {
        AskedParts += part + ", ";
        return part == DuePart;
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
    // Members are destroyed in reverse order, so `Services` would go before the world in `Game`.
    // Emptying the scene first removes the components that were created with these services.
    ~BaseSceneTest() override { Game.GetLoop().GetWorld().StartEmptyScene(""); }

    ThreeStages Folder;
    Assets Content{Folder / ""};
    App Game{Workers::Mode::Repeatable};
    Container Services;
};

}  // namespace

TEST_F(BaseSceneTest, TheGameStartsWithTheFirstPartOfTheStoryThatIsDue) {
    // The first part to say yes ends the questions. If none does, the map is requested. With an
    // override scene the tutorial isn't even asked: in the last row it is due, and `ShowRoomScene`
    // is requested all the same.
    struct {
        std::string DuePart;
        std::optional<GameSceneEnum> OverrideScene;
        std::string AskedParts;
        // The scene that `LoadInitialGameScene` requests. None if the part that is due requests its own.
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
    auto& scene = CreateOnNewObject<TestScene>(Services);
    std::optional<GameSceneEnum> requestedScene;
    Subscription requestSubscription =
        scene.GetModel().ChangeSceneCommand.Subscribe([&](GameSceneEnum kind) { requestedScene = kind; });
    // A catalog other than the one in `Services`, so the check below shows that the scene stores
    // the one it is given.
    FakeCatalogs other;
    for (const auto& start : starts) {
        story.DuePart = start.DuePart;
        story.AskedParts.clear();
        requestedScene.reset();
        // Creating the scene has already filled in a catalog, and the previous row may have left
        // its data here.
        holder.Catalog = nullptr;
        holder.MapData = nullptr;
        Task<> loadTask = scene.LoadInitialGameScene(holder, other.Production().Value(), start.OverrideScene);
        for (int frame = 0; frame < 5; ++frame) Game.GetLoop().Step(0.02);
        EXPECT_TRUE(loadTask.IsDone());
        EXPECT_EQ(story.AskedParts, start.AskedParts);
        EXPECT_EQ(requestedScene, start.Scene) << start.DuePart;
        // The catalog and the map data are stored only if the method itself requests a scene. If a
        // part of the story takes over, both stay null.
        EXPECT_EQ(holder.Catalog, start.Scene ? other.Production().Value() : nullptr);
        EXPECT_EQ(holder.MapData != nullptr, start.Scene.has_value());
    }
    EXPECT_EQ(holder.MapData->Stage()->ResourceId, holder.Stage->ResourceId);
}

TEST_F(BaseSceneTest, KeepsAnAlreadyChosenCatalogAndStage) {
    auto& holder = Services.Get<CrossSceneDataHolder>();
    CreateOnNewObject<TestScene>(Services);
    EXPECT_EQ(holder.Catalog, Services.Get<ICatalogProvider>().Production().Value());
    EXPECT_EQ(holder.Stage, StagesDatabase::Instance()->First());
    // Without this, the two comparisons above would also hold if everything were null.
    EXPECT_TRUE(holder.Catalog && holder.Stage);

    // This stage is not in the database, so falling back to the first one would show.
    auto stage = holder.Stage = std::make_shared<const StageItem>();
    FakeCatalogs other;
    auto catalog = holder.Catalog = other.Production().Value();
    CreateOnNewObject<TestScene>(Services);
    EXPECT_EQ(holder.Stage, stage);
    EXPECT_EQ(holder.Catalog, catalog);
}
