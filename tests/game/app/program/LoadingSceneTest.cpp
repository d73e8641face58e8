#include "engine/data/Assets.h"
#include "engine/data/Preferences.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/device/StandInGamesService.h"
#include "engine/device/StandInRemoteConfig.h"
#include "engine/scene/BoundObject.h"
#include "game/app/App.h"
#include "game/app/program/LoadingScene.h"
#include "game/app/program/upgrade/AppValidationModel.h"
#include "game/app/scenes/ITutorialFlow.h"
#include "game/app/storage/PersistentEncryptedObjectStorage.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/items/StagesDatabase.h"
#include "game/map/progress/ProgressManager.h"
#include "game/map/scene/PortalStoryProgress.h"
#include "game/meta/engagement/GPGSocialManager.h"
#include "game/services/analytics/IAnalyticsProfile.h"
#include "game/services/variables/RemoteVariablesCatalog.h"
#include "game/services/variables/RemoteVariablesInstaller.h"
#include "game/story/dialogs/DialogBindings.h"
#include "game/story/requests/ICutsceneManager.h"
#include "game/story/requests/IVideoManager.h"
#include "game/ui/windows/UIManagerModel.h"
#include "tests/game/app/scenes/ThreeStages.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Invents a record for each stage from the two ids below. An empty id matches no stage, so nothing
// is locked or completed then.
class FakeProgress : public ProgressManager {
public:
    std::string FirstLockedStage;
    // The stage whose portal is complete.
    std::string CompletedStage;

    Task<MapProgressProperty> GetMapAsync(std::shared_ptr<ILevelCatalog>,
                                          std::shared_ptr<const StageItem> stage) override {
        // Stage b only has a record if it is locked. Without one, the player hasn't been there yet.
        if (stage->ResourceId == "b" && FirstLockedStage != "b")
            co_return MapProgressProperty(Held<MapProgressModel>());
        MapProgressData record;
        // Only the named stage is locked, so later ones count as unlocked even behind a locked
        // one.
        record.Unlocked = stage->ResourceId != FirstLockedStage;
        if (stage->ResourceId == CompletedStage) {
            // The portal has 3 of the 3 artifacts it needs. The won level is what shows that this
            // player has finished the tutorial.
            record.Portal = {true, {CurrencyEnum::Stage1_Artifact, 3, 3}};
            record.Levels.push_back(LevelProgressData::CreateCompleted("won", 3, 1, true));
        }
        co_return MapProgressProperty(MakeHeld<MapProgressModel>(stage, record));
    }
};

struct NoCutscenes : ICutsceneManager {
    void Play(const CutsceneItem*, CutsceneLoader*) override {}
    bool TryPlay(const ICutsceneRequest&, CutsceneLoader*) override { return false; }
};

struct NoVideos : IVideoManager {
    bool TryPlay(const IVideoRequest&, VideoRedirectionEnum) override { return false; }
};

struct NoProfile : Corvane::Analytics::IAnalyticsProfile {
    void Set(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
    void SetOnce(const std::string&, const Corvane::Analytics::PropertyValue&) override {}
};

struct FinishedTutorial : ITutorialFlow {
    // False means that the tutorial doesn't take over, so loading goes on to the map.
    Task<bool> TransferLoadFlow() override { co_return false; }
};

}  // namespace

// The player continues in the last unlocked stage, or in the first if none is unlocked. He stays in a
// completed stage until he has heard its last dialog.
TEST(LoadingSceneTest, OpensTheLastUnlockedStageWhenEverythingIsReady) {
    ThreeStages folder;
    // The last dialog of the first stage has to exist, or there would be nothing left to hear
    // there.
    folder.Write("Databases/DialogsDatabase.json", R"({"Folder": "story/dialogs"})");
    folder.Write("story/dialogs/PortalComplete1.json", R"({"Id": "PortalComplete1"})");
    struct Case {
        const char *FirstLockedStage, *CompletedStage;
        bool IsLastDialogHeard;
        const char* ExpectedStage;
    };
    // The stages are tried in order up to the first locked one. If b is locked, the player stays
    // in a, although c is unlocked in its record. If c is locked, he gets to b even without a
    // record for it. In the last two cases a is completed, and whether its dialog was heard
    // decides between a and b.
    for (Case player : {Case{"c", "", false, "b"},
                        {"b", "", false, "a"},
                        {"a", "", false, "a"},
                        {"", "", false, "c"},
                        {"c", "a", false, "a"},
                        {"c", "a", true, "b"}}) {
        // The test's folder supplements the game's own assets with its three stages and the
        // dialog.
        Assets content("assets", folder / "");
        App game(Workers::Mode::Repeatable);
        SimulatedDevice device(folder / "player");
        Preferences preferences(folder / "preferences");
        // A missing server file simulates a missing network.
        StandInRemoteConfig config(folder / "server", folder / "copy");
        FakeProgress progress;
        progress.FirstLockedStage = player.FirstLockedStage;
        progress.CompletedStage = player.CompletedStage;
        TutorialSettingsModel settings;
        // The settings are lost, so only players who have won levels count as having finished the tutorial.
        settings.IsPlayerHistoryUnknown = true;
        // Stands for having heard the last dialog, which lets the player leave the completed
        // stage.
        if (player.IsLastDialogHeard) settings.DialogsLog.Add(DialogIdEnum::PortalComplete1);
        TutorialSettingsPromise settingsPromise;
        VideoModel videoModel;
        VideoModelPromise videoModelPromise;
        videoModelPromise.Set(&videoModel);
        settingsPromise.Set(&settings);
        AccountSettingsModel account;
        AccountSettingsPromise accountPromise;
        accountPromise.Set(&account);
        {
            // Lives in a block of its own, so that it ends while the settings, promises and device
            // bound to it still exist.
            Container services;
            services.Bind<World>().To(game.GetLoop().GetWorld());
            services.Bind<AppModel>().To(App::Model());
            services.Bind<ProgressManager>().To(progress);
            services.Bind<UIManagerModel>();
            services.Bind<FinishedTutorial>().As<ITutorialFlow>();
            services.Bind<NoCutscenes>().As<ICutsceneManager>();
            services.Bind<NoVideos>().As<IVideoManager>();
            services.Bind<StandInGamesService>().As<GamesService>();
            services.Bind<GPGSocialManager>().As<ISocialManager>();
            services.Bind<FakeCatalogs>().As<ICatalogProvider>().As<IReadonlyCatalogProvider>();
            services.Bind<Scenes::Model::CrossSceneDataHolder>();
            services.Bind<TutorialSettingsPromise>().To(settingsPromise);
            services.Bind<AccountSettingsPromise>().To(accountPromise);
            services.Bind<VideoModelPromise>().To(videoModelPromise);
            // The container owns these bindings, unlike the objects bound with To, which belong to
            // the test.
            services.Bind<DialogBindings>().Own(std::make_unique<DialogBindings>(nullptr));
            services.Bind<PortalStoryProgress>();
            services.Bind<Preferences>().To(preferences);
            services.Bind<Device>().To(device);
            services.Bind<RemoteConfig>().To(config);
            services.Bind<AppValidationModel>().As<IAppValidationModel>();
            services.Bind<NoProfile>().As<Corvane::Analytics::IAnalyticsProfile>();
            services.Bind<PersistentEncryptedObjectStorage>().As<IEncryptedObjectStorage>();
            // The variables have to be bound before the scene is created, because it gets its
            // dependencies from this container.
            Installers::RemoteVariablesInstaller().InstallBindings(services);
            App::Main();

            SceneObject& scene = CreateOnNewObject<Scenes::LoadingScene>(services).Object();
            // Serves as a mark for "nothing requested yet", since the loading scene is expected to
            // ask for the map.
            GameSceneEnum requestedScene = GameSceneEnum::EmptyScene;
            // Must be kept in a variable: the subscription lasts as long as this object, and it
            // writes to the local above.
            Subscription requestSubscription =
                App::Model().CurrentScene.Value()->ChangeSceneCommand.Subscribe(
                    [&requestedScene](GameSceneEnum kind) { requestedScene = kind; });
            // A second and a half is ample time for everything else to load, so a request that is
            // still missing is waiting for the policy.
            for (int frame = 0; frame < 90; ++frame) game.GetLoop().Step(1.0 / 60);
            // The player hasn't accepted the privacy policy yet.
            EXPECT_EQ(requestedScene, GameSceneEnum::EmptyScene);
            account.PolicyAccepted.Set(true);
            // Nine frames are 0.15 s. Loading must have been finished behind the policy, not
            // started after it.
            for (int frame = 0; frame < 9; ++frame) game.GetLoop().Step(1.0 / 60);

            auto& holder = services.Get<Scenes::Model::CrossSceneDataHolder>();
            EXPECT_EQ(holder.Stage->ResourceId, player.ExpectedStage);
            // The map data must belong to the chosen stage, not to another one that was looked at
            // on the way.
            EXPECT_EQ(holder.MapData->Stage()->ResourceId, player.ExpectedStage);
            EXPECT_EQ(requestedScene, GameSceneEnum::MapScene);
            // The variables that scenes need must be ready, or the first level would open with the wrong fog
            // and camera size.
            auto& variables = services.Get<RemoteVariables::Variables::RemoteVariablesCatalog>();
            EXPECT_TRUE(variables.FogType.GetAsync().IsDone());
            EXPECT_TRUE(variables.GameCameraSize.GetAsync().IsDone());
            // Without a known history, the won level in stage a is the only sign of a finished
            // tutorial. The std::string makes this compare texts, not pointers.
            EXPECT_EQ(settings.TutorialCompleted.Value(), player.CompletedStage == std::string("a"));
            // The scene uses services from the container, so it has to go before the block ends.
            scene.DestroyNow();
        }
    }
}
