/*
 * Checks how the game moves from scene to scene: in the order of the requests, behind a closed
 * shutter, and with a way out when a scene can't be opened. The fixture runs the whole game up to
 * the open map, and its tests then request scenes through the current model and wait for texts in
 * the state report. The last two tests need other scene files, so they build their own folder and,
 * in one case, a bare `GameManager`.
 */
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/data/Assets.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Wiring.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/app/program/GameProgram.h"
#include "game/app/scenes/GameManager.h"
#include "game/ui/shutters/HiddenShutter.h"
#include "game/ui/shutters/ShutterModel.h"
#include "tests/engine/data/TestFolder.h"
#include "tests/game/audio/FakeAudio.h"

#include <filesystem>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct GameManagerTest : testing::Test {
    GameManagerTest() {
        _listener = Log::Listen([this](const LogLine& line) {
            if (line.Level >= LogLevel::Error) ++ErrorCount;
        });
        App::Model()
            .OnBeforeSceneChange
            .Subscribe([this](GameSceneEnum kind) {
                SceneChanges.push_back(kind);
                // One change with an open shutter makes this false for good. Unlike
                // `SceneChanges`, it isn't reset after the start, so it covers the start too.
                WasAlwaysCovered = WasAlwaysCovered && StateHas("shutter closed");
            })
            .AddTo(Subscriptions);
        Game.GetLoop().GetWorld().System<ScriptRequests>().Ask("returning");
        EXPECT_TRUE(RunUntil("scene MapScene\nshutter open"));
        // The scenes opened on the way to the map don't concern the tests.
        SceneChanges.clear();
    }
    // The subscriptions write to members that are declared after them and so destroyed earlier.
    // They have to end here, before any member goes.
    ~GameManagerTest() override {
        Log::StopListening(_listener);
        Subscriptions.Dispose();
    }

    bool StateHas(const std::string& text) {
        return Game.GetLoop().GetWorld().System<StateReport>().Text().find(text) != std::string::npos;
    }
    // Waits for at most 600 frames, 10 s of game time. If the text is already there, it returns
    // without stepping a frame.
    bool RunUntil(const std::string& text) {
        for (int frame = 0; frame < 600 && !StateHas(text); ++frame) Game.GetLoop().Step(1.0 / 60);
        return StateHas(text);
    }
    // Requests a scene through the current one, as scenes do.
    void RequestScene(GameSceneEnum kind) { App::Model().CurrentScene.Value()->ChangeScene(kind); }

    std::string Folder = testing::TempDir() + "GameManagerTest";
    Assets Content{"assets"};
    // The comma operator creates the folder before the device is constructed with its path.
    SimulatedDevice Phone{(std::filesystem::create_directories(Folder), Folder)};
    GameProgram Game{Phone, Workers::Mode::Repeatable};
    Disposables Subscriptions;
    std::vector<GameSceneEnum> SceneChanges;
    bool WasAlwaysCovered = true;
    int ErrorCount = 0;

private:
    int _listener;
};

using enum GameSceneEnum;

}  // namespace

TEST_F(GameManagerTest, ChangesScenesInOrderBehindTheShutter) {
    // Keeps the model alive after its scene has been replaced, since it is used again below.
    Held<Scenes::SceneModel> firstScene = App::Model().CurrentScene.Value();
    int unregisterCount = 0;
    firstScene->Unregister.Subscribe([&] { ++unregisterCount; }).AddTo(Subscriptions);
    // Subscribing delivers the current state first. The shutter is open at this point, so without
    // `Skip(1)` the count would start at 1.
    int openingCount = 0;
    (Wiring::ContainerOf(Game.GetLoop().GetWorld().Scene()).Get<ShutterModel>().State() | Skip(1))
        .Subscribe([&](ShutterStateEnum state) { openingCount += state == ShutterStateEnum::Hidden; })
        .AddTo(Subscriptions);
    // Requesting the current scene reopens it. A kind that is already queued isn't queued twice.
    RequestScene(MapScene);
    RequestScene(MapScene);
    EXPECT_TRUE(RunUntil("entering MapScene"));
    firstScene->ChangeScene(LoadingScene);
    firstScene->ChangeScene(LoadingScene);
    EXPECT_TRUE(RunUntil("scene LoadingScene"));
    EXPECT_EQ(unregisterCount, 1);
    EXPECT_NE(App::Model().CurrentScene.Value(), firstScene);
    // Four requests lead to two changes, because each repeated one is dropped.
    EXPECT_EQ(SceneChanges, (std::vector{MapScene, LoadingScene}));
    EXPECT_TRUE(WasAlwaysCovered);
    EXPECT_EQ(openingCount, 0) << "the shutter opened although the next scene was already requested";
    EXPECT_EQ(ErrorCount, 0);
}

TEST_F(GameManagerTest, ObjectsOfASceneSeeWhetherItsWindowsAreLoaded) {
    Container& services = Wiring::ContainerOf(Game.GetLoop().GetWorld().Scene());
    EXPECT_TRUE(services.Get<ReadOnlyProperty<bool>>("UiLoaded").Value());
}

TEST_F(GameManagerTest, AFaultySceneIsReplacedByTheNextOneOrTheMap) {
    // `EmptyScene` is only a step between two scenes. It has no file, so opening it fails.
    RequestScene(EmptyScene);
    // The old map may still be reported as open, and the wait below would then end at once.
    // Waiting for the entry first makes sure that the map has been opened anew.
    EXPECT_TRUE(RunUntil("entering MapScene"));
    EXPECT_TRUE(RunUntil("scene MapScene\nshutter open"));
    EXPECT_EQ(ErrorCount, 1);

    // A scene requested in the meantime is opened instead of the map.
    SceneChanges.clear();
    RequestScene(EmptyScene);
    RequestScene(LoadingScene);
    EXPECT_TRUE(RunUntil("scene LoadingScene"));
    // The map is missing here: it only steps in when nothing else is queued.
    EXPECT_EQ(SceneChanges, (std::vector{EmptyScene, LoadingScene}));
    EXPECT_EQ(ErrorCount, 2);
}

TEST_F(GameManagerTest, ListenersThatThrowChangeNothing) {
    // Subscribed below to each notification that a scene change sends, so an exception that got
    // through at any of them would stop the change.
    auto fail = [] { throw std::runtime_error("on purpose"); };
    Held<Scenes::SceneModel> map = App::Model().CurrentScene.Value();
    map->Unregister.Subscribe(fail).AddTo(Subscriptions);
    App::Model().OnBeforeSceneChange.Subscribe(fail).AddTo(Subscriptions);
    App::Model().CurrentScene.Subscribe(fail).AddTo(Subscriptions);
    App::Model().EverySceneLoad(LoadingScene).Subscribe(fail).AddTo(Subscriptions);
    Wiring::ContainerOf(Game.GetLoop().GetWorld().Scene())
        .Get<ShutterModel>()
        .State()
        .Subscribe(fail)
        .AddTo(Subscriptions);
    RequestScene(LoadingScene);
    EXPECT_TRUE(RunUntil("scene LoadingScene\nshutter open"));
    // Nothing requests the map here. The loading screen leads to it by itself, which also shows
    // that the game carries on after the exceptions.
    EXPECT_TRUE(RunUntil("scene MapScene\nshutter open"));
    EXPECT_EQ(SceneChanges, (std::vector{LoadingScene, MapScene}));
}

// The controller of a scene that reports at once that it has loaded.
class ReadyScene : public ComponentOf<ReadyScene> {
public:
    void Construct(AppModel& app) {
        auto model = MakeHeld<Scenes::SceneModel>(MapScene);
        // Both flags are set before the model is published, so whoever receives it finds a loaded
        // scene.
        model->UiLoaded.Set(true);
        model->SceneLoaded.Set(true);
        app.CurrentScene.Set(model);
    }
};
// Lets the scene file in the next test name this component by its type.
REGISTER_COMPONENT(ReadyScene);

TEST(SceneChangeTest, SetsMixerAndModelAndUsesTheFirstAddressOfAKind) {
    TestFolder folder;
    folder.Write("scenes/Garden.json", R"({"Name": "Garden", "Components": [{"Type": "ReadyScene"}]})");
    Assets content(folder / "");
    Loop game(Workers::Mode::Repeatable);
    AppModel app;
    Container services;
    services.Bind<AppModel>().To(app);
    ShutterModel shutters;
    shutters.RegisterShutter(HiddenShutter::Cached(), ShutterTypeEnum::Scene);
    FakeAudio audio;
    // Audio calls and scene changes go into the same text, so their order relative to each other
    // is checked too.
    std::string& calls = audio.Calls;
    Subscription subscription =
        app.CurrentSceneEnum.Subscribe([&](GameSceneEnum kind) { calls += EnumText(kind) + ", "; });
    // `MapScene` has two addresses, and only "Garden" has a file. The entry for another kind comes
    // first, so simply taking the first address would fail as well.
    std::vector<Installers::SceneAddress> addresses{
        {LevelScene, "Other"}, {MapScene, "Garden"}, {MapScene, "Other"}};
    GameManager manager;
    manager.Construct(app, shutters, addresses, audio, game.GetWorld(), services);
    manager.EnqueueSceneLoad(MapScene);
    // These frames add up to 0.4 s, so the change must not wait for the mixer's transitions of 1 s
    // and 2 s.
    for (int frame = 0; frame < 20; ++frame) game.Step(0.02);
    EXPECT_EQ(calls, "LoadingScene, Shutter in 1 s, MapScene, Normal in 2 s, ");
    EXPECT_EQ(game.GetWorld().Scene().Name(), "Garden");
    // `services` and `app` are destroyed before `game`, so the scene that was built with them has
    // to go first.
    game.GetWorld().StartEmptyScene("");
}

// If the map can't be opened, the game stays on the loading screen. Normally that screen leads to the map,
// and the two would alternate forever.
TEST(FaultyMapTest, ThePlayerStaysOnTheLoadingScreen) {
    namespace fs = std::filesystem;
    TestFolder folder;
    // Written before the links are made. As `assets/scenes` then exists, it isn't linked as a
    // whole, and the real map file is skipped in favour of this one.
    folder.Write("assets/scenes/MapScene.json", "{}");
    for (std::string from : {"assets", "assets/scenes"}) {
        for (const auto& entry : fs::directory_iterator(from)) {
            std::string copy = folder / (from + "/" + entry.path().filename().string());
            // The target must be absolute, because a relative one would be looked up from the
            // folder of the link.
            if (!fs::exists(copy)) fs::create_symlink(fs::absolute(entry.path()), copy);
        }
    }
    Assets content(folder / "assets");
    SimulatedDevice device(folder / "");
    GameProgram game(device, Workers::Mode::Repeatable);
    game.GetLoop().GetWorld().System<ScriptRequests>().Ask("returning");
    std::vector<GameSceneEnum> sceneChanges;
    Subscription subscription =
        App::Model().OnBeforeSceneChange.Subscribe([&](GameSceneEnum kind) { sceneChanges.push_back(kind); });
    // 20 s of game time, long enough for endless switching to show up as extra changes.
    for (int frame = 0; frame < 1200; ++frame) game.GetLoop().Step(1.0 / 60);
    // The loading screen leads to the map, which fails. The map is then tried once more as the
    // replacement for a faulty scene, and after the second failure the loading screen returns and
    // stays.
    EXPECT_EQ(sceneChanges, (std::vector{LoadingScene, MapScene, MapScene, LoadingScene}));
    EXPECT_NE(game.GetLoop().GetWorld().System<StateReport>().Text().find("scene LoadingScene\nshutter open"),
              std::string::npos);
}
