/*
 * Tests how one step of the loop drives the app's passes, and how the app's model follows the
 * scenes. Recorders append words to one string in the fixture, so a single comparison shows both
 * what ran and in which order, and taking the string empties it for the next step. The passes and
 * the model are reached through static functions of `App`, for which the fixture keeps an app
 * alive; the test of destruction creates its own.
 */
#include "engine/base/Log.h"
#include "engine/flow/Operators.h"
#include "game/app/App.h"

#include <stdexcept>
#include <string>

#include <gtest/gtest.h>

using namespace Quarro;
using Quarro::Scenes::SceneModel;

namespace {

// Observes its own speed in the fixed pass, and uses the app while being destroyed.
class UsesAppWhileDestroyed : public ComponentOf<UsesAppWhileDestroyed> {
public:
    Property<int> Speed;
    void OnCreated() override {
        (Speed | ObserveOn(App::FixedScheduler())).Subscribe([](int) {}).AddTo(UntilDestroyed);
    }
    // Setting `Speed` gives the fixed pass something to deliver while the app is already being
    // torn down. The scene kind is set last, so an outside observer that sees it knows that the
    // hook ran to its end.
    void OnDestroyed() override {
        Speed.Set(1);
        App::Model().CurrentSceneEnum.Set(GameSceneEnum::MapScene);
    }
};

class HookRecorder : public ComponentOf<HookRecorder> {
public:
    std::function<void(const char* hook)> Record;
    void OnFixedStep() override { Record("OnFixedStep"); }
    void OnFrame() override { Record("OnFrame"); }
    void OnLateFrame() override { Record("OnLateFrame"); }
};

struct AppTest : testing::Test {
    std::string TakeRecorded() { return std::exchange(_recorded, ""); }
    auto MakeRecorder(std::string what) {
        return [this, what = std::move(what)] { _recorded += what + " "; };
    }

    App Game{Workers::Mode::Repeatable};
    // Declared after the app, so that the subscriptions end before the app does.
    Disposables Subscriptions;

private:
    std::string _recorded;
};

}  // namespace

TEST_F(AppTest, EachPassEndsBeforeTheNextBegins) {
    // Listed in a different order from the one in which the passes run, so the expected text can't
    // come about merely from the order of subscribing.
    std::pair<App::Pass*, std::string> passes[] = {
        {&App::LateFrameScheduler(), "late"},    {&App::PostFrameScheduler(), "postFrame"},
        {&App::FrameScheduler(), "frame"},       {&App::PreFrameScheduler(), "preFrame"},
        {&App::PostFixedScheduler(), "postFix"}, {&App::FixedScheduler(), "fix"},
        {&App::PreFixedScheduler(), "preFix"}};
    for (auto& [pass, name] : passes) {
        pass->Subscribe(MakeRecorder(name)).AddTo(Subscriptions);
        pass->Schedule(MakeRecorder(name + "Action"));
    }
    Game.GetLoop().SimulatePhysics.Subscribe(MakeRecorder("physics")).AddTo(Subscriptions);
    Game.GetLoop().Tick.Subscribe(MakeRecorder("tick")).AddTo(Subscriptions);
    Game.GetLoop().GetWorld().Scene().Add<HookRecorder>().Record = [this](const char* hook) {
        MakeRecorder(hook)();
    };

    // 0.03 seconds are enough for one fixed step, so its passes appear once. The 0.001 seconds of
    // the next step are too few for another, and only the frame passes run. The scheduled actions
    // have run by then and don't come back, while the subscribers do.
    Game.GetLoop().Step(0.03);
    EXPECT_EQ(TakeRecorded(),
              "preFrame preFrameAction tick "
              "preFix preFixAction OnFixedStep fix fixAction postFix postFixAction physics "
              "OnFrame frame frameAction postFrame postFrameAction OnLateFrame late lateAction ");
    Game.GetLoop().Step(0.001);
    EXPECT_EQ(TakeRecorded(), "preFrame tick OnFrame frame postFrame OnLateFrame late ");
}

TEST_F(AppTest, PassesRunDueActionsThenQueuedDeliveries) {
    App::Pass& pass = App::FrameScheduler();
    Subject<int> speed;
    (speed | ObserveOn(pass))
        .Subscribe([&](int value) { MakeRecorder(std::to_string(value))(); })
        .AddTo(Subscriptions);
    Subscription cancelledSubscription = (speed | ObserveOn(pass)).Subscribe(MakeRecorder("cancelled"));

    speed.Next(1);
    speed.Next(2);
    // Two deliveries to this subscription, 1 and 2, are already waiting. Disposing of it has to
    // drop them as well as later ones.
    cancelledSubscription.Dispose();
    // A negative delay is due at once. The action runs before the waiting 1 and 2, and what it
    // adds still belongs to the same pass: `another` runs with the due actions, and 3 queues up
    // behind 2. That leaves nothing for the second step.
    pass.Schedule(-1, [&] {
        MakeRecorder("action")();
        speed.Next(3);
        pass.Schedule(MakeRecorder("another"));
    });
    EXPECT_EQ(TakeRecorded(), "");
    Game.GetLoop().Step(0.01);
    EXPECT_EQ(TakeRecorded(), "action another 1 2 3 ");
    Game.GetLoop().Step(0.01);
    EXPECT_EQ(TakeRecorded(), "");
}

TEST_F(AppTest, DelaysCountRealTimeEvenInAPause) {
    Game.GetLoop().Time().SetTimeScale(0);
    // The steps add up to 0.25, 0.375 and 0.5 seconds. These are exact in binary, so each action
    // falls due precisely in the step that reaches its delay.
    App::FrameScheduler().Schedule(0.5, MakeRecorder("later"));
    App::FrameScheduler().Schedule(0.25, MakeRecorder("sooner"));
    Game.GetLoop().Step(0.25);
    EXPECT_EQ(TakeRecorded(), "sooner ");
    Game.GetLoop().Step(0.125);
    EXPECT_EQ(TakeRecorded(), "");
    Game.GetLoop().Step(0.125);
    EXPECT_EQ(TakeRecorded(), "later ");
}

TEST_F(AppTest, AFailureStopsNeitherThePassNorItsSubscriber) {
    int loggedLineCount = 0;
    int listener = Log::Listen([&](const LogLine&) { ++loggedLineCount; });
    App::Pass& pass = App::FixedScheduler();
    auto fail = [] { throw std::runtime_error("on purpose"); };
    Subject<> events;
    pass.Subscribe(fail).AddTo(Subscriptions);
    pass.Subscribe(MakeRecorder("tick")).AddTo(Subscriptions);
    pass.Schedule(fail);
    pass.Schedule(MakeRecorder("action"));
    (events | ObserveOn(pass)).Subscribe(fail).AddTo(Subscriptions);
    (events | ObserveOn(pass)).Subscribe(MakeRecorder("value")).AddTo(Subscriptions);
    events.Next();

    // `fail` is called three times in this step, as a subscriber, as an action and as the receiver
    // of a delivery, and each call logs a line. Each time the recorder registered behind it still
    // gets its turn.
    Game.GetLoop().Step(0.02);
    EXPECT_EQ(TakeRecorded(), "tick action value ");
    EXPECT_EQ(loggedLineCount, 3);
    Game.GetLoop().Step(0.02);
    EXPECT_EQ(TakeRecorded(), "tick ");
    // The first subscriber has failed again, but the log leaves out failures that repeat in every frame.
    EXPECT_EQ(loggedLineCount, 3);
    // The listener refers to a local variable, so it has to go before the test returns.
    Log::StopListening(listener);
}

TEST_F(AppTest, MainReadsTheSceneKindFromItsName) {
    EXPECT_EQ(App::Model().State.Value(), AppStateEnum::Initializing);
    // Case doesn't matter in a known name, and a name that matches no kind counts as a loading
    // scene. `Main` runs once for each scene here, so it has to cope with being called again.
    for (auto& [name, kind] :
         {std::pair{"levelscene", GameSceneEnum::LevelScene}, {"some scene", GameSceneEnum::LoadingScene}}) {
        Game.GetLoop().GetWorld().StartEmptyScene(name);
        App::Main();
        EXPECT_EQ(App::Model().CurrentSceneEnum.Value(), kind) << name;
    }
    EXPECT_EQ(App::Model().State.Value(), AppStateEnum::Initialized);
}

TEST(AppRootTest, SceneObjectsCanUseItWhileBeingDestroyed) {
    // Twice, because a program may create one app after another.
    for (int i = 0; i < 2; ++i) {
        // Lives outside the inner block because the callback still writes to it while the app is
        // being destroyed at the end of that block.
        GameSceneEnum observedKind = GameSceneEnum::LoadingScene;
        {
            App game(Workers::Mode::Repeatable);
            App::Model()
                .CurrentSceneEnum.Subscribe([&](GameSceneEnum kind) { observedKind = kind; })
                .Detach();
            game.GetLoop().GetWorld().Scene().AddChild("runner").Add<UsesAppWhileDestroyed>();
        }
        EXPECT_EQ(observedKind, GameSceneEnum::MapScene);
    }
}

TEST(AppModelTest, ReportsEachLoadedSceneOfAKind) {
    AppModel app;
    int loadCount = 0;
    auto countLoad = [&] { ++loadCount; };
    Subscription earlySubscription = app.EverySceneLoad(GameSceneEnum::MapScene).Subscribe(countLoad);
    auto enter = [&](GameSceneEnum kind) {
        auto scene = MakeHeld<SceneModel>(kind);
        app.CurrentScene.Set(scene);
        return scene;
    };

    auto map = enter(GameSceneEnum::MapScene);
    // A scene counts as loaded only when both its objects and its UI are, so the UI alone reports
    // nothing.
    map->UiLoaded.Set(true);
    EXPECT_EQ(loadCount, 0);
    // A map that finishes loading is reported even if a different kind of scene has replaced it, but not if a
    // newer map has.
    enter(GameSceneEnum::LevelScene)->SceneLoaded.Set(true);
    map->SceneLoaded.Set(true);
    EXPECT_EQ(loadCount, 1);
    auto olderMap = enter(GameSceneEnum::MapScene);
    map = enter(GameSceneEnum::MapScene);
    // Both maps finish loading, but only the newer one counts, so the total goes from 1 to 2.
    for (auto& scene : {olderMap, map}) {
        scene->SceneLoaded.Set(true);
        scene->UiLoaded.Set(true);
    }
    EXPECT_EQ(loadCount, 2);

    // The current map has loaded already, so a late subscriber hears of it at once.
    Subscription lateSubscription = app.EverySceneLoad(GameSceneEnum::MapScene).Subscribe(countLoad);
    EXPECT_EQ(loadCount, 3);
}
