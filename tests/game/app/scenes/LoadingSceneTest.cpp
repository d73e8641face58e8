#include "engine/data/Assets.h"
#include "engine/scene/BoundObject.h"
#include "game/app/App.h"
#include "game/app/scenes/LoadingScene.h"
#include "game/content/catalogs/BuiltInLevelCatalog.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/content/items/StagesDatabase.h"
#include "game/map/ProgressManager.h"
#include "game/meta/SocialManager.h"
#include "game/meta/TutorialManager.h"
#include "game/story/CutsceneManager.h"
#include "game/story/VideoManager.h"
#include "game/ui/UIManagerModel.h"

#include <filesystem>
#include <fstream>

#include <gtest/gtest.h>

using namespace Quarro;
using namespace Quarro::Scenes;

namespace {

class SomeProgress : public ProgressManager {
public:
    std::string FirstLocked;

    Task<MapProgress> GetMapAsync(std::shared_ptr<ILevelCatalog>,
                                  std::shared_ptr<const StageItem> stage) override {
        // The second one was never looked at.
        if (stage->ResourceId == "b" && FirstLocked != "b") co_return MapProgress(Held<MapProgressModel>());
        co_return MapProgress(MakeHeld<MapProgressModel>(stage->ResourceId != FirstLocked));
    }
};

// A map for each stage.
class SomeCatalogs : public ICatalogProvider {
public:
    SomeCatalogs() {
        for (const char* id : {"a", "b", "c"})
            _catalog->Maps.push_back({id, id, {"maps/" + std::string(id)}});
    }
    ReadOnlyProperty<CatalogPointer> Local() const override { return Production(); }
    ReadOnlyProperty<CatalogPointer> Tutorial() const override { return Production(); }
    ReadOnlyProperty<CatalogPointer> Production() const override {
        return ReadOnlyProperty<CatalogPointer>(_catalog);
    }
    void SetTutorial(CatalogPointer) override {}
    void SetProduction(CatalogPointer) override {}

private:
    std::shared_ptr<BuiltInLevelCatalog> _catalog = std::make_shared<BuiltInLevelCatalog>();
};

std::string FolderWithThreeStages() {
    namespace fs = std::filesystem;
    fs::path folder = fs::path(testing::TempDir()) / "LoadingSceneTest";
    fs::create_directories(folder / "Databases");
    fs::create_directories(folder / "stages");
    std::ofstream(folder / "Databases/StagesDatabase.json")
        << R"({"Items": ["stages/a", "stages/b", "stages/c"]})";
    fs::create_directories(folder / "maps");
    for (std::string id : {"a", "b", "c"}) {
        std::ofstream(folder / "stages" / (id + ".json")) << R"({"ResourceId": ")" << id << R"("})";
        std::ofstream(folder / "maps" / (id + ".txt")) << "stage: " << id << "\n\n.\n";
    }
    return folder;
}

}  // namespace

// Where the player left off: the last stage that is open to him, and the first if none is.
TEST(LoadingSceneTest, GoesToTheLastUnlockedStage) {
    for (auto [firstLocked, expected] : {std::pair{"c", "b"}, {"b", "a"}, {"a", "a"}, {"", "c"}}) {
        Assets content(FolderWithThreeStages());
        App root(Workers::Mode::Repeatable);
        SomeProgress progress;
        progress.FirstLocked = firstLocked;
        {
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
            GameSceneEnum asked = GameSceneEnum::EmptyScene;
            Subscription asking = App::Model().CurrentScene.Value()->ChangeSceneCommand.Subscribe(
                [&asked](GameSceneEnum kind) { asked = kind; });
            for (int frame = 0; frame < 60; ++frame) root.GetLoop().Step(1.0 / 60);

            auto& holder = wiring.Get<Model::CrossSceneDataHolder>();
            EXPECT_EQ(holder.Stage->ResourceId, expected);
            EXPECT_EQ(holder.MapData->Stage()->ResourceId, expected);
            EXPECT_EQ(asked, GameSceneEnum::MapScene);
            scene.DestroyNow();
        }
    }
}
