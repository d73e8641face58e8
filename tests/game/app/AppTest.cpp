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
class Runner : public ComponentOf<Runner> {
public:
    Property<int> Speed;
    void OnCreated() override {
        (Speed | ObserveOn(App::FixedScheduler())).Subscribe([](int) {}).AddTo(UntilDestroyed);
    }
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
    auto Record(std::string what) {
        return [this, what = std::move(what)] { _recorded += what + " "; };
    }

    App Game{Workers::Mode::Repeatable};
    Disposables Subscriptions;

private:
    std::string _recorded;
};

}  // namespace

TEST_F(AppTest, EachPassEndsBeforeTheNextBegins) {
    std::pair<App::Pass*, std::string> passes[] = {
        {&App::LateFrameScheduler(), "late"},    {&App::PostFrameScheduler(), "postFrame"},
        {&App::FrameScheduler(), "frame"},       {&App::PreFrameScheduler(), "preFrame"},
        {&App::PostFixedScheduler(), "postFix"}, {&App::FixedScheduler(), "fix"},
        {&App::PreFixedScheduler(), "preFix"}};
    for (auto& [pass, name] : passes) {
        pass->Subscribe(Record(name)).AddTo(Subscriptions);
        pass->Schedule(Record(name + "Action"));
    }
    Game.GetLoop().Solve.Subscribe(Record("physics")).AddTo(Subscriptions);
    Game.GetLoop().Tick.Subscribe(Record("tick")).AddTo(Subscriptions);
    Game.GetLoop().GetWorld().Scene().Add<HookRecorder>().Record = [this](const char* hook) {
        Record(hook)();
    };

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
        .Subscribe([&](int value) { Record(std::to_string(value))(); })
        .AddTo(Subscriptions);
    Subscription dropped = (speed | ObserveOn(pass)).Subscribe(Record("dropped"));

    speed.Next(1);
    speed.Next(2);
    dropped.Dispose();
    pass.Schedule(-1, [&] {
        Record("action")();
        speed.Next(3);
        pass.Schedule(Record("another"));
    });
    EXPECT_EQ(TakeRecorded(), "");
    Game.GetLoop().Step(0.01);
    EXPECT_EQ(TakeRecorded(), "action another 1 2 3 ");
    Game.GetLoop().Step(0.01);
    EXPECT_EQ(TakeRecorded(), "");
}

TEST_F(AppTest, DelaysCountRealTimeEvenInAPause) {
    Game.GetLoop().Time().SetTimeScale(0);
    App::FrameScheduler().Schedule(0.5, Record("later"));
    App::FrameScheduler().Schedule(0.25, Record("sooner"));
    Game.GetLoop().Step(0.25);
    EXPECT_EQ(TakeRecorded(), "sooner ");
    Game.GetLoop().Step(0.125);
    EXPECT_EQ(TakeRecorded(), "");
    Game.GetLoop().Step(0.125);
    EXPECT_EQ(TakeRecorded(), "later ");
}

TEST_F(AppTest, AFailureStopsNeitherThePassNorItsSubscriber) {
    int logged = 0;
    int listener = Log::Listen([&](const LogLine&) { ++logged; });
    App::Pass& pass = App::FixedScheduler();
    auto fail = [] { throw std::runtime_error("on purpose"); };
    Subject<> handedOver;
    pass.Subscribe(fail).AddTo(Subscriptions);
    pass.Subscribe(Record("tick")).AddTo(Subscriptions);
    pass.Schedule(fail);
    pass.Schedule(Record("action"));
    (handedOver | ObserveOn(pass)).Subscribe(fail).AddTo(Subscriptions);
    (handedOver | ObserveOn(pass)).Subscribe(Record("value")).AddTo(Subscriptions);
    handedOver.Next();

    Game.GetLoop().Step(0.02);
    EXPECT_EQ(TakeRecorded(), "tick action value ");
    EXPECT_EQ(logged, 3);
    Game.GetLoop().Step(0.02);
    EXPECT_EQ(TakeRecorded(), "tick ");
    EXPECT_EQ(logged, 3);
    Log::StopListening(listener);
}

TEST_F(AppTest, MainReadsTheSceneKindFromItsName) {
    EXPECT_EQ(App::Model().State.Value(), AppStateEnum::Initializing);
    for (auto& [name, kind] :
         {std::pair{"levelscene", GameSceneEnum::LevelScene}, {"some scene", GameSceneEnum::LoadingScene}}) {
        Game.GetLoop().GetWorld().ReplaceScene(name);
        App::Main();
        EXPECT_EQ(App::Model().CurrentSceneEnum.Value(), kind) << name;
    }
    EXPECT_EQ(App::Model().State.Value(), AppStateEnum::Initialized);
}

TEST(AppRootTest, SceneObjectsCanUseItWhileBeingDestroyed) {
    // Twice, because a program may create one app after another.
    for (int i = 0; i < 2; ++i) {
        GameSceneEnum heard = GameSceneEnum::LoadingScene;
        {
            App game(Workers::Mode::Repeatable);
            App::Model().CurrentSceneEnum.Subscribe([&](GameSceneEnum kind) { heard = kind; }).Detach();
            game.GetLoop().GetWorld().Scene().AddChild("runner").Add<Runner>();
        }
        EXPECT_EQ(heard, GameSceneEnum::MapScene);
    }
}

TEST(AppModelTest, ReportsEachLoadedSceneOfAKind) {
    AppModel app;
    int loaded = 0;
    auto count = [&] { ++loaded; };
    Subscription early = app.EverySceneLoad(GameSceneEnum::MapScene).Subscribe(count);
    auto enter = [&](GameSceneEnum kind) {
        auto scene = MakeHeld<SceneModel>(kind);
        app.CurrentScene.Set(scene);
        return scene;
    };

    auto map = enter(GameSceneEnum::MapScene);
    map->UiLoaded.Set(true);
    EXPECT_EQ(loaded, 0);
    // A map that finishes loading is reported even if a different kind of scene has replaced it, but not if a
    // newer map has.
    enter(GameSceneEnum::LevelScene)->SceneLoaded.Set(true);
    map->SceneLoaded.Set(true);
    EXPECT_EQ(loaded, 1);
    auto old = enter(GameSceneEnum::MapScene);
    map = enter(GameSceneEnum::MapScene);
    for (auto& scene : {old, map}) {
        scene->SceneLoaded.Set(true);
        scene->UiLoaded.Set(true);
    }
    EXPECT_EQ(loaded, 2);

    Subscription late = app.EverySceneLoad(GameSceneEnum::MapScene).Subscribe(count);
    EXPECT_EQ(loaded, 3);
}
