/*
 * Drives a game loop by hand and checks how objects and components live in it. Components write
 * the hooks they receive into the shared text events; tests set up objects, call Game.Step and
 * compare the log with the expected order. Others look at destruction in the middle of a hook or
 * frame, at moves, at errors, and at how fixed steps relate to frames. A fixed step lasts 0.02 s,
 * so Step(0.02) from a fresh start brings one fixed step and one frame.
 */
#include "engine/animation/Tween.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/Loop.h"
#include "engine/scene/World.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

std::string events;

// Logs each of its hooks, then calls `OnHook` with the hook's name.
class HookLogger : public ComponentOf<HookLogger> {
public:
    std::function<void(const std::string& hook)> OnHook;

    // Writes the entry before it calls OnHook, so the log has it even if OnHook throws or destroys
    // this logger.
    void Log(const std::string& hook) {
        events += Object().Name() + "." + hook + " ";
        if (OnHook) OnHook(hook);
    }
    void OnCreated() override { Log("created"); }
    void OnEnabled() override { Log("on"); }
    void OnStarted() override { Log("started"); }
    void OnFixedStep() override { Log("step"); }
    void OnFrame() override { Log("frame"); }
    void OnDisabled() override { Log("off"); }
    void OnDestroyed() override { Log("end"); }
    void Wait() { UntilDestroyed.Run(LogNextFrame(this)); }
    // Uses self after the wait without checking it, so the task has to end with the component.
    // This is why Wait runs it through UntilDestroyed.
    static Task<> LogNextFrame(HookLogger* self) {
        co_await Yield();
        self->Log("task");
    }
};

class DerivedLogger : public ComponentOf<DerivedLogger, HookLogger> {};

// Calls no method of its base, yet the hooks of HookLogger are expected to run too: the engine has
// to call both.
class OverridingLogger : public ComponentOf<OverridingLogger, DerivedLogger> {
public:
    void OnEnabled() override { events += "late "; }
    void OnFrame() override { events += "late "; }
    void OnDisabled() override { events += "late "; }
};

struct WorldTest : testing::Test {
    WorldTest() { events.clear(); }
    // Empties the log as well, so that the next check sees only what happened since this one.
    std::string TakeEvents() { return std::exchange(events, ""); }
    Loop Game{Workers::Mode::Repeatable};
    // Asks for the scene on each call, because StartEmptyScene replaces it and a kept reference
    // would go stale.
    SceneObject& Scene() { return Game.GetWorld().Scene(); }
};

}  // namespace

TEST_F(WorldTest, AComponentLivesThroughItsHooksInOrder) {
    auto tree = std::make_unique<SceneObject>("a");
    tree->Add<HookLogger>();
    tree->AddChild("b").Add<DerivedLogger>();
    tree->SetActive(false);
    SceneObject& a = Scene().Adopt(std::move(tree));
    Game.Step(0.02);
    EXPECT_EQ(TakeEvents(), "");
    a.SetActive(true);
    // Both objects are created before the first is enabled. Switching off and on again below
    // repeats only the hooks for that, not created or started.
    EXPECT_EQ(TakeEvents(), "a.created b.created a.on b.on ");
    Game.Step(0.02);
    EXPECT_EQ(TakeEvents(), "a.started b.started a.step b.step a.frame b.frame ");
    a.SetActive(false);
    a.SetActive(true);
    EXPECT_EQ(TakeEvents(), "a.off b.off a.on b.on ");
    Ref<HookLogger> inner = a.GetBelow<DerivedLogger>();
    // Destroy waits until the step is over: both objects still get their step and frame hooks
    // before off and end, and inner stays valid until then.
    a.Destroy();
    EXPECT_TRUE(inner);
    Game.Step(0.02);
    EXPECT_EQ(TakeEvents(), "a.step b.step a.frame b.frame a.off b.off a.end b.end ");
    EXPECT_FALSE(inner);
}

TEST_F(WorldTest, OverridingAHookStillRunsThatOfTheBase) {
    SceneObject& a = Scene().AddChild("a");
    a.Add<OverridingLogger>();
    EXPECT_EQ(TakeEvents(), "a.created a.on late ");
    // 0.01 s is shorter than a fixed step, so no step hook appears in the log.
    Game.Step(0.01);
    EXPECT_EQ(TakeEvents(), "a.started a.frame late ");
    a.SetActive(false);
    // Here the order is reversed: the derived class comes first and its base last, as with
    // destructors.
    EXPECT_EQ(TakeEvents(), "late a.off ");
}

// However and whenever an object is destroyed, its own code must not keep running in freed memory.
TEST_F(WorldTest, AnObjectMayDestroyItselfOrItsSceneInAnyHook) {
    for (std::string hook : {"created", "on", "started", "frame", "task", "off", "end"}) {
        // 0 destroys the object at once, 1 at the end of a step, and 2 replaces the whole scene.
        // With seven hooks, this makes 21 rounds.
        for (int how = 0; how < 3; ++how) {
            SceneObject& object = Scene().AddChild("a");
            object.AddChild("below").Add<HookLogger>();
            HookLogger& logger = object.Add<HookLogger>();
            Ref<SceneObject> ref = &object;
            logger.OnHook = [&, hook, how, ref](const std::string& now) {
                if (now != hook || !ref) return;
                if (how == 0) ref->DestroyNow();
                if (how == 1) ref->Destroy();
                if (how == 2) Game.GetWorld().StartEmptyScene("next");
            };
            // `Add` called `OnCreated` before `OnHook` was set, so call it again.
            logger.Call(&ComponentHooks::OnCreated);
            // OnHook may have destroyed the object in any earlier call, so each line looks at ref
            // again. Switching off and on triggers those two hooks; the steps below bring started,
            // frame and task.
            if (ref) logger.Wait();
            if (ref) ref->SetActive(false);
            if (ref) ref->SetActive(true);
            for (int i = 0; i < 3; ++i) Game.Step(0.02);
            // Needed for the hook "end", which runs only during destruction: OnHook then acts on
            // an object that is already being destroyed.
            if (ref) ref->DestroyNow();
            Game.Step(0.02);
            EXPECT_FALSE(ref) << hook << how;
        }
    }
}

// Keeps a subscription, a task and a tween running in its own fields.
class FieldRunner : public ComponentOf<FieldRunner> {
public:
    Subscription BellSubscription;
    Disposables Subscriptions;
    Task<> WaitingTask;
    Tween RunningTween;

    void Run(const Subject<>& bell) {
        BellSubscription = bell.Subscribe([] { events += "bell "; });
        bell.Subscribe([] { events += "ring "; }).AddTo(Subscriptions);
        WaitingTask = Wait();
        RunningTween = AnimateFrom(0.0f, 1.0f, 9, [](float) { events += "move "; });
    }

private:
    static Task<> Wait() {
        co_await Delay(0.02);
        events += "flow ";
    }
};
// Has a plain field and one more subscription, so the engine must also find what a derived class
// adds.
class DerivedRunner : public ComponentOf<DerivedRunner, FieldRunner> {
public:
    std::string Name;
    Subscription Last;
};

// A component may be destroyed in the middle of a frame. Even in the rest of that frame, nothing that it
// started may run.
TEST_F(WorldTest, TasksAndSubscriptionsInFieldsEndWithTheirComponent) {
    Subject<> bell;
    // Twice, because the engine creates the first component of a class differently, to find the fields that
    // hold subscriptions, tasks or tweens.
    for (int i = 0; i < 2; ++i) {
        auto& runner = Scene().AddChild("a").Add<DerivedRunner>();
        runner.Run(bell);
        runner.Last = bell.Subscribe([] { events += "last "; });
        bell.Next();
        EXPECT_EQ(TakeEvents(), "bell ring last ");
        // Rings twice after the runner is gone. The first ring must reach none of its
        // subscriptions; before the second, one is added to the destroyed runner's Subscriptions
        // and has to end at once.
        Subscription ending = Game.Frame.Subscribe([&] {
            runner.Object().DestroyNow();
            bell.Next();
            bell.Subscribe([] { events += "late "; }).AddTo(runner.Subscriptions);
            bell.Next();
        });
        // 0.05 s is longer than the 0.02 s for which the task waits, so "flow" would be due in
        // this step if the task still ran.
        Game.Step(0.05);
        EXPECT_EQ(TakeEvents(), "");
        EXPECT_FALSE(bell.HasObservers());
    }
}

// If a child is destroyed during a hook, the children after it must still get that hook.
TEST_F(WorldTest, DestroyingChildrenInAHookSkipsNoOtherChild) {
    for (std::string hook : {"created", "on", "off", "end"}) {
        SceneObject& parent = Scene().AddChild("parent");
        // Kept inactive until OnHook is set; otherwise "created" and "on" would run during Add,
        // too early for it.
        parent.SetActive(false);
        HookLogger* loggers[4];
        for (const char* name : {"a", "b", "c", "d"}) {
            loggers[name[0] - 'a'] = &parent.AddChild(name).Add<HookLogger>();
        }
        // While its hook runs, b removes the sibling before it and itself, so c moves from the
        // third place to the first. A loop that simply went on to the next index would skip c and
        // d.
        loggers[1]->OnHook = [&, hook](const std::string& now) {
            if (now != hook) return;
            loggers[0]->Object().DestroyNow();
            loggers[1]->Object().DestroyNow();
        };
        parent.SetActive(true);
        parent.SetActive(false);
        parent.DestroyNow();
        std::string all = TakeEvents();
        for (std::string name : {"c", "d"}) {
            for (std::string each : {".created ", ".on ", ".off ", ".end "}) {
                EXPECT_THAT(all, testing::HasSubstr(name + each)) << hook;
            }
        }
    }
}

TEST_F(WorldTest, AnObjectThatDisablesItselfWhenCreatedKeepsAllBelowItOff) {
    auto tree = std::make_unique<SceneObject>("a");
    tree->Add<HookLogger>().OnHook = [&, a = tree.get()](const std::string& hook) {
        if (hook == "created") a->SetActive(false);
    };
    tree->AddChild("b").Add<HookLogger>();
    SceneObject& a = Scene().Adopt(std::move(tree));
    EXPECT_FALSE(a.Child(0).IsActive());
    // The object b gets no hook, because its parent is off before its turn comes. As a was never
    // on, there is no "off" either.
    EXPECT_EQ(TakeEvents(), "a.created ");
    a.SetActive(true);
    // Now b catches up on "created" before either is enabled, while a isn't created a second time.
    EXPECT_EQ(TakeEvents(), "b.created a.on b.on ");
}

// Adds a sibling to its object whenever the object moves.
class SiblingAdder : public ComponentOf<SiblingAdder> {
public:
    void OnCreated() override { WatchTransform(); }
    void OnTransformChanged() override { Object().Parent()->AddChild("leaf"); }
};

TEST_F(WorldTest, ObjectsMayBeAddedWhileOthersMove) {
    SceneObject& tree = Scene().AddChild("tree");
    for (int i = 0; i < 4; ++i) tree.AddChild("vine").Add<SiblingAdder>();
    tree.SetLocalPosition({1, 0});
    // Each of the 4 vines adds one leaf while the move is being announced: 4 + 4 = 8. The leaves
    // carry no SiblingAdder, so it ends there.
    EXPECT_EQ(tree.ChildCount(), 8u);
}

// When its object moves, records where the object's child is.
class ChildRecorder : public ComponentOf<ChildRecorder> {
public:
    void OnCreated() override { WatchTransform(); }
    void OnTransformChanged() override { ChildPosition = Object().Child(0).Position(); }
    Vector3 ChildPosition;
};

TEST_F(WorldTest, AComponentNotifiedOfAMoveFindsItsChildrenMoved) {
    SceneObject& hand = Scene().AddChild("hand");
    SceneObject& lamp = hand.AddChild("lamp");
    auto& recorder = hand.Add<ChildRecorder>();
    EXPECT_EQ(lamp.Position(), Vector3());
    hand.SetLocalPosition({1, 0});
    EXPECT_EQ(recorder.ChildPosition, Vector3(1, 0));
    // A component is also notified when its object's new parent moves.
    SceneObject& arm = Scene().AddChild("arm");
    hand.SetParent(arm);
    arm.SetLocalPosition({5, 0});
    // The hand keeps its distance of 1 from the arm, so the lamp comes to 5 + 1 = 6.
    EXPECT_EQ(recorder.ChildPosition, Vector3(6, 0));
}

TEST_F(WorldTest, AnErrorLeavesOtherHooksAndHandlersRunning) {
    Scene().AddChild("a").Add<HookLogger>().OnHook = [](const std::string&) {
        throw std::runtime_error("broken");
    };
    Scene().AddChild("b").Add<HookLogger>();
    // Drops "created" and "on". For a, they ran inside Add, before OnHook was set to throw.
    TakeEvents();
    Subscription throwingHandler = Game.Frame.Subscribe([] { throw std::runtime_error("broken"); });
    Subscription workingHandler = Game.Frame.Subscribe([] { events += "heard"; });
    Game.Step(0.02);
    // The entries of a are there because Log writes before it throws. An error costs a none of its
    // later hooks either.
    EXPECT_EQ(TakeEvents(), "a.started b.started a.step b.step a.frame b.frame heard");
}

TEST_F(WorldTest, MovingToAnotherParentKeepsThePlaceInTheWorld) {
    SceneObject& mirrored = Scene().AddChild("mirrored");
    mirrored.SetLocalPosition({5, 1});
    mirrored.SetLocalRotation(90);
    mirrored.SetLocalScale({-2, 2});
    SceneObject& object = Scene().AddChild("object");
    object.SetLocalPosition({1, 2, 3});
    object.SetLocalRotation(30);
    // The tip of the object's Y axis. It shows whether the length of the axis survives a parent
    // that mirrors, turns and doubles, which position and rotation alone would not tell.
    Vector2 tip = object.LocalToWorld().TransformPoint({0, 1});
    object.SetParent(mirrored);
    EXPECT_NEAR(Distance(object.Position(), {1, 2, 3}), 0, 1e-5);
    EXPECT_NEAR(object.Rotation(), 30, 1e-4);
    EXPECT_NEAR(Distance(object.LocalToWorld().TransformPoint({0, 1}), tip), 0, 1e-5);
}

TEST_F(WorldTest, FixedStepsFollowGameTime) {
    int steps = 0;
    Subscription stepCounter = Game.FixedStep.Subscribe([&] { ++steps; });
    for (int i = 0; i < 60; ++i) Game.Step(1 / 60.0);
    // One second holds 50 steps of 0.02 s. The tolerance allows for a step that falls just before
    // or after the last frame.
    EXPECT_NEAR(steps, 50, 1);
    Game.Time().SetTimeScale(0);
    int stepsBefore = steps;
    for (int i = 0; i < 60; ++i) Game.Step(1 / 60.0);
    EXPECT_EQ(steps, stepsBefore);
}

// During fixed steps, the clock advances by one step at a time. So a countdown of 0.1 s lasts 5 steps,
// however long the frames are.
TEST_F(WorldTest, FixedStepsHaveTheirOwnTime) {
    for (double frame : {1 / 144.0, 1 / 60.0, 0.05, 0.02}) {
        double lastTime = Game.Time().Now();
        float graceSeconds = 0.1f;
        int steps = 0;
        Subscription stepChecker = Game.FixedStep.Subscribe([&] {
            // Counts at 0.1, 0.08, 0.06, 0.04 and 0.02, which makes 5. The limit is a little above
            // 0 because the subtractions may leave a tiny rest.
            if (graceSeconds > 0.001f) ++steps;
            graceSeconds -= Game.Time().Delta();
            // Skip the first step: `lastTime` is then still the time of a frame, not of a step.
            if (steps > 1) {
                EXPECT_NEAR(Game.Time().Now() - lastTime, 0.02, 1e-6) << frame;
            }
            lastTime = Game.Time().Now();
        });
        Subscription frameChecker = Game.Frame.Subscribe([&] {
            EXPECT_FLOAT_EQ(Game.Time().Delta(), frame);
            // A frame may lie at most one step after the last fixed step; a greater distance would
            // mean that a step is overdue.
            EXPECT_LT(Game.Time().Now() - lastTime, 0.0201) << frame;
        });
        // 0.2 s has room for about 10 steps, twice what the countdown needs, so the 5 comes from
        // the countdown and not from the end of this loop.
        for (double time = 0; time < 0.2; time += frame) Game.Step(frame);
        EXPECT_EQ(steps, 5) << frame;
    }
}
