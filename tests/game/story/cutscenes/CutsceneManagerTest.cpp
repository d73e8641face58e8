/*
 * Checks when a story cutscene is chosen, when it is refused, and whether the cutscenes in the
 * database can end at all. The fixture builds a `CutsceneManager` on top of the test economy's
 * services, and a test restarts the game by calling `Start` again. A new manager knows only what
 * was stored before, so tests run the economy for a while between a change and the restart.
 * `SceneData` is shared with the manager and outlasts restarts. The last two tests need no
 * manager: they read the database and the bindings directly.
 */
#include "engine/animation/TimelineTracks.h"
#include "engine/scene/Copies.h"
#include "game/app/AppModel.h"
#include "game/app/CamerasModel.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/catalogs/PersistentCatalog.h"
#include "game/services/variables/RemoteVariablesCatalog.h"
#include "game/story/cutscenes/CutsceneLoader.h"
#include "game/story/cutscenes/CutsceneManager.h"
#include "game/story/dialogs/DialogsManager.h"
#include "tests/engine/data/TestFolder.h"
#include "tests/game/economy/TestEconomy.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct CutsceneManagerTest : testing::Test {
    void SetUp() override { Start(); }
    // Also serves as a restart in the middle of a test. The old manager is destroyed before the
    // economy starts again, and the new one gets services that are fetched after that start.
    void Start() {
        Manager.reset();
        Economy.Start();
        Container& services = Economy.Services();
        auto& app = services.Get<AppModel>();
        auto map = MakeHeld<Scenes::SceneModel>(GameSceneEnum::MapScene);
        app.CurrentScene.Set(map);
        Manager.emplace();
        Manager->Construct(app, services.Get<RemoteVariables::Variables::RemoteVariablesCatalog>(),
                           services.Get<IEncryptedObjectStorage>(), services.Get<IAppValidationModel>(),
                           SceneData);
    }
    // Dereferences the model without a check, so call this only when the manager has finished
    // loading it.
    CutsceneModel& Model() { return **Manager->GetModelAsync().TryGet(); }
    const CutsceneItem& SupperCutscene() { return *CutsceneDatabase::Instance()->GetItem("supper"); }

    Scenes::Model::CrossSceneDataHolder SceneData;
    TestEconomy Economy;
    std::optional<CutsceneManager> Manager;
};

}  // namespace

TEST_F(CutsceneManagerTest, StoryCutscenesPlayOnceToTheirEnd) {
    EXPECT_FALSE(Manager->TryPlay(AppStartCutsceneRequest(), nullptr));
    EXPECT_TRUE(Manager->TryPlay(TutorialCompleteCutsceneRequest(), nullptr));
    Economy.Run(1);
    // The game is closed and started again.
    Start();
    // The cutscene was triggered but not finished, so the next start of the app offers it again.
    // The same request was refused above, when nothing had been triggered yet.
    EXPECT_TRUE(Manager->TryPlay(AppStartCutsceneRequest(), nullptr));
    Model().SetFinished(SupperCutscene());
    Economy.Run(1);
    Start();
    EXPECT_FALSE(Manager->TryPlay(AppStartCutsceneRequest(), nullptr));
    EXPECT_FALSE(Manager->TryPlay(TutorialCompleteCutsceneRequest(), nullptr));
    EXPECT_FALSE(Manager->TryPlay(LevelCompleteCutsceneRequest("supper"), nullptr));
}

// Cutscenes end on the game's map, so they would take players away from the map of their own levels.
TEST_F(CutsceneManagerTest, PlayersOwnLevelsTriggerNoCutscenes) {
    TestFolder playerFolder;
    // The manager received `SceneData` in `Start`, so it has to look into the shared holder at
    // each request to notice this catalog. The same request succeeds in the first test, so the
    // catalog alone causes the refusal.
    SceneData.Catalog = std::make_shared<PersistentCatalog>("Local", true, playerFolder / "");
    EXPECT_FALSE(Manager->TryPlay(TutorialCompleteCutsceneRequest(), nullptr));
}

// If a faulty cutscene were chosen again and again, it would keep the player out of the game.
TEST_F(CutsceneManagerTest, CutscenesThatFailToLoadAreSkipped) {
    auto& loader = Economy.GetWorld().Scene().AddChild("Loader").Add<CutsceneLoader>();
    CamerasModel cameras;
    DialogsManager dialogs;
    Container services;
    services.Bind<CamerasModel>().To(cameras);
    services.Bind<DialogsManager>().To(dialogs).As<IDialogs>();
    WireAll(loader.Object(), services);
    // A copy, so that the changed address doesn't reach the database that the other tests share.
    CutsceneItem faultyCutscene = SupperCutscene();
    // This template needs services that aren't bound here.
    faultyCutscene.WorldRef.Address = "ui/story/Video";
    EXPECT_EQ(loader.LoadCutscene(faultyCutscene), nullptr);
    EXPECT_EQ(loader.State.Value(), CutsceneLoadingStateEnum::Error);
    // True means only that a cutscene was chosen, not that it could be loaded. Unlike in the first
    // test, the unfinished cutscene isn't offered again afterwards, neither at the start of the
    // app nor by its own trigger.
    EXPECT_TRUE(Manager->TryPlay(TutorialCompleteCutsceneRequest(), &loader));
    Economy.Run(1);
    EXPECT_FALSE(Manager->TryPlay(AppStartCutsceneRequest(), nullptr));
    EXPECT_FALSE(Manager->TryPlay(TutorialCompleteCutsceneRequest(), nullptr));
}

TEST_F(CutsceneManagerTest, RemotelyDisabledCutscenesAreSkipped) {
    // The key ends with the cutscene's id. The file must exist before the restart, and the run
    // after it gives the services time to take the value over.
    SafeFile::Write(Economy.Folder / "server.json", R"({"Texts": {"SkipCutscene_supper": "true"}})");
    Start();
    Economy.Run(1);
    EXPECT_FALSE(Manager->TryPlay(TutorialCompleteCutsceneRequest(), nullptr));
}

// A cutscene whose timeline never calls `CompleteCutscene` would keep the player in it forever.
TEST_F(CutsceneManagerTest, EveryTimelineCompletesItsCutscene) {
    for (const auto& cutscene : CutsceneDatabase::Instance()->All()) {
        bool isCompleted = false;
        std::shared_ptr<Timeline> timeline = cutscene->TimelineRef.LoadOrThrow();
        for (const auto& track : timeline->Tracks) {
            auto* callTrack = dynamic_cast<const CallTrack*>(track.get());
            // `callTrack` is null for tracks of other types, which skips the loop. A call that
            // starts after the end of the timeline doesn't count: with a length of 10, a clip at
            // 12 would never be reached.
            for (std::size_t i = 0; callTrack && i < callTrack->Clips.size(); ++i)
                isCompleted |= callTrack->Clips[i].Call == "CutscenePlayer.CompleteCutscene" &&
                               callTrack->Clips[i].Start <= timeline->Length;
        }
        EXPECT_TRUE(isCompleted) << cutscene->ResourceId;
        EXPECT_TRUE(cutscene->WorldRef.LoadOrThrow());
    }
}

TEST(CutsceneBindingTest, MatchesOnlyItsOwnRequests) {
    CutsceneBinding level{.BindingType = CutsceneBindingTypeEnum::LevelComplete, .LevelId = "a"};
    LevelCompleteCutsceneRequest request("a"), otherRequest("A"), emptyRequest("");
    EXPECT_TRUE(level.Check(&request));
    EXPECT_FALSE(level.Check(&otherRequest));
    EXPECT_FALSE(level.Check(nullptr));
    // An empty id matches nothing, not even a request whose id is empty too. Otherwise a binding
    // without a level would react to such a request.
    level.LevelId = "";
    EXPECT_FALSE(level.Check(&emptyRequest));
    CutsceneBinding part{
        .BindingType = CutsceneBindingTypeEnum::ArtifactInstalled, .StageId = "stage1", .Index = 2};
    // The stage alone isn't enough: both requests name "stage1", but only the one with index 2
    // fits.
    ArtifactInstalledCutsceneRequest first("stage1", 1), second("stage1", 2);
    EXPECT_FALSE(part.Check(&first));
    EXPECT_TRUE(part.Check(&second));
    EXPECT_FALSE(CutsceneBinding().Check(&request));
}
