/*
 * Runs the loading scene on simulated progress and checks which stage it picks and that it then
 * asks for the map scene. Content, app, progress and container are built anew for each case. The
 * scene gets its parts from the container and works while the loop is stepped. It leaves the
 * chosen stage and its map data in the CrossSceneDataHolder, where the test reads them.
 */
#include "engine/data/Assets.h"
#include "engine/scene/BoundObject.h"
#include "game/app/App.h"
#include "game/app/scenes/LoadingScene.h"
#include "game/content/items/StagesDatabase.h"
#include "game/map/progress/ProgressManager.h"
#include "game/meta/SocialManager.h"
#include "game/meta/TutorialManager.h"
#include "game/story/CutsceneManager.h"
#include "game/story/VideoManager.h"
#include "game/ui/windows/UIManagerModel.h"
#include "tests/game/app/scenes/ThreeStages.h"

#include <gtest/gtest.h>

using namespace Quarro;
using namespace Quarro::Scenes;

namespace {

class SomeProgress : public ProgressManager {
public:
    std::string FirstLocked;

    // Stage b gets an empty model unless it is the locked one. With c locked, the scene must
    // therefore treat b as open and still supply map data for it.
    Task<MapProgress> GetMapAsync(std::shared_ptr<ILevelCatalog>,
                                  std::shared_ptr<const StageItem> stage) override {
        // The second one was never looked at.
        if (stage->ResourceId == "b" && FirstLocked != "b") co_return MapProgress(Held<MapProgressModel>());
        MapProgressData record;
        record.Unlocked = stage->ResourceId != FirstLocked;
        co_return MapProgress(MakeHeld<MapProgressModel>(stage, record));
    }
};

}  // namespace

// Where the player left off: the last stage that is open to him, and the first if none is.
TEST(LoadingSceneTest, GoesToTheLastUnlockedStage) {
    ThreeStages folder;
    // With b locked, c is still reported as unlocked, yet a is expected: the search has to stop at
    // the first locked stage.
    for (auto [firstLocked, expected] : {std::pair{"c", "b"}, {"b", "a"}, {"a", "a"}, {"", "c"}}) {
        Assets content(folder / "");
        App root(Workers::Mode::Repeatable);
        SomeProgress progress;
        progress.FirstLocked = firstLocked;
        {
            // Declared after `root` and `progress`, which it refers to, so it is destroyed before
            // them.
            Container wiring;
            wiring.Bind<World>().To(root.GetLoop().GetWorld());
            wiring.Bind<AppModel>().To(App::Model());
            wiring.Bind<ProgressManager>().To(progress);
            wiring.Bind<UIManagerModel>();
            wiring.Bind<TutorialManager>();
            wiring.Bind<CutsceneManager>().As<ICutsceneManager>();
            wiring.Bind<VideoManager>().As<IVideoManager>();
            wiring.Bind<SocialManager>().As<ISocialManager>();
            wiring.Bind<SomeCatalogs>().As<ICatalogProvider>().As<IReadonlyCatalogProvider>();
            wiring.Bind<Model::CrossSceneDataHolder>();
            App::Main();

            SceneObject& scene = OnNewObject<Scenes::LoadingScene>(wiring).Object();
            // Starts as a kind that isn't expected, so the check fails if no scene is requested.
            GameSceneEnum asked = GameSceneEnum::EmptyScene;
            Subscription asking = App::Model().CurrentScene.Value()->ChangeSceneCommand.Subscribe(
                [&asked](GameSceneEnum kind) { asked = kind; });
            // Sixty steps simulate one second, which has to be enough for loading to finish.
            for (int frame = 0; frame < 60; ++frame) root.GetLoop().Step(1.0 / 60);

            auto& holder = wiring.Get<Model::CrossSceneDataHolder>();
            EXPECT_EQ(holder.Stage->ResourceId, expected);
            EXPECT_EQ(holder.MapData->Stage()->ResourceId, expected);
            EXPECT_EQ(asked, GameSceneEnum::MapScene);
            scene.DestroyNow();
        }
    }
}
