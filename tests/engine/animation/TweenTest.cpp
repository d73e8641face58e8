/*
 * Checks single tweens: their timing, their repeats, the ways to stop them, and the ready-made
 * tweens for objects. A test makes a tween and keeps it in a variable, adds it to an owner or
 * detaches it. Then it steps a repeatable loop with frames of known length and compares Value, the
 * object's place or the calls noted in Said.
 */
#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Tween.h"
#include "engine/flow/Task.h"
#include "engine/scene/Loop.h"
#include "tools/AllocationCount.h"

#include <string>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct TweenTest : testing::Test {
    Loop Game{Workers::Mode::Repeatable};
    float Value = 0;
    std::string Said;

    void Run(double seconds, double frame = 0.125) {
        // The default frame is an exact binary fraction, so t gathers no rounding error that could
        // add a frame.
        for (double t = 0; t < seconds; t += frame) Game.Step(frame);
    }
    Tween TweenTo(float goal, double seconds) {
        return Animate([this] { return Value; }, [this](float value) { Value = value; }, goal, seconds)
            .Eased(Ease::Linear);
    }
    std::function<void()> Say(const char* text) {
        return [this, text] { Said += text; };
    }
};

// The coroutine keeps just the pointers, so the tween and the text must outlive the wait.
Task<> Await(Tween* tween, std::string* said) {
    co_await *tween;
    *said += "waited";
}

}  // namespace

TEST_F(TweenTest, PlaysFromTheCurrentValueToItsGoal) {
    Value = 2;
    Tween tween = TweenTo(4, 1).Delayed(0.5).OnEnd(Say("end"));
    // The tween reads its start when it begins and not when it is made, so halfway to 4 is 3.5.
    Value = 3;
    Game.Step(0);
    Run(0.5);
    EXPECT_EQ(Value, 3);
    Run(0.5);
    EXPECT_EQ(Value, 3.5f);
    EXPECT_TRUE(tween.IsPlaying());
    Run(0.5);
    EXPECT_EQ(Value, 4);
    EXPECT_FALSE(tween.IsPlaying());
    EXPECT_EQ(Said, "end");
}

TEST_F(TweenTest, Repeats) {
    struct Case {
        LoopKind Kind;
        float Expected[6];
    };
    // Three rounds of half a second make six steps. Where two rounds meet, Restart already shows
    // the start of the next one, so 1 appears just at the very end. Incremental adds the way of
    // one round each time and ends at 3.
    for (const Case& c :
         {Case{LoopKind::Restart, {0.5, 0, 0.5, 0, 0.5, 1}}, Case{LoopKind::Yoyo, {0.5, 1, 0.5, 0, 0.5, 1}},
          Case{LoopKind::Incremental, {0.5, 1, 1.5, 2, 2.5, 3}}}) {
        Value = 0;
        Tween tween = TweenTo(1, 0.5).Repeated(3, c.Kind);
        Game.Step(0);
        for (float expected : c.Expected) {
            Game.Step(0.25);
            EXPECT_EQ(Value, expected) << "kind " << static_cast<int>(c.Kind);
        }
        EXPECT_FALSE(tween.IsPlaying());
    }
}

TEST_F(TweenTest, RealTimeTweensPlayWhileTheGameIsPaused) {
    float other = 0;
    Tween real = TweenTo(1, 1).InRealTime();
    Tween game = AnimateFrom(0.0f, 1.0f, 1, [&](float value) { other = value; });
    Game.Time().SetTimeScale(0);
    Game.Step(0);
    Run(0.5);
    EXPECT_EQ(Value, 0.5f);
    EXPECT_EQ(other, 0);
}

TEST_F(TweenTest, StopsAndCompletes) {
    Tween stopped = TweenTo(1, 1).OnEnd(Say("never"));
    Disposables tasks;
    tasks.Run(Await(&stopped, &Said));
    Game.Step(0);
    Run(0.25);
    stopped.Kill();
    // Kill skips OnEnd and doesn't wake the waiting task at once; that happens in a later frame.
    // Complete, below, sets the goal, calls OnEnd and then resumes the task, all before it
    // returns.
    EXPECT_EQ(Said, "");
    Run(0.25);
    EXPECT_EQ(Value, 0.25f);
    EXPECT_EQ(Said, "waited");

    Tween completed = TweenTo(5, 1).OnEnd(Say(", ended, "));
    tasks.Run(Await(&completed, &Said));
    completed.Complete();
    EXPECT_EQ(Value, 5);
    EXPECT_EQ(Said, "waited, ended, waited");
}

TEST_F(TweenTest, StopsWithItsOwnerOrItsTargetOrByKillTweens) {
    SceneObject& object = Game.GetWorld().Scene().AddChild("Leaf");
    MoveTo(object, {8, 0}, 1).Eased(Ease::Linear).OnStep(Say(".")).Detach();
    {
        Disposables owner;
        // The owner stops this tween at the closing brace, so Value stays at 0.25.
        TweenTo(1, 1).AddTo(owner);
        Game.Step(0);
        Run(0.25);
        EXPECT_EQ(object.Position(), Vector3(2, 0));
    }
    KillTweens(object);
    Run(0.25);
    EXPECT_EQ(object.Position(), Vector3(2, 0));
    EXPECT_EQ(Value, 0.25f);

    // The dots from MoveTo would hide whether ScaleTo still takes a step after its object is
    // destroyed.
    Said.clear();
    ScaleTo(object, 0, 1).OnStep(Say(".")).Detach();
    object.DestroyNow();
    Run(0.5);
    EXPECT_EQ(Said, "");
}

TEST_F(TweenTest, CanBeReplacedByItsOwnCallback) {
    Tween tween;
    // The assignment replaces the tween whose callback is still running. The second tween starts
    // from 1 and needs all of the remaining 0.25 s, so Run leaves no frame to spare.
    tween = TweenTo(1, 0.25).OnEnd([&] { tween = TweenTo(2, 0.25).OnEnd(Say("second")); });
    Game.Step(0);
    Run(0.5);
    EXPECT_EQ(Value, 2);
    EXPECT_EQ(Said, "second");
}

TEST_F(TweenTest, TurnsTheShorterWay) {
    SceneObject& object = Game.GetWorld().Scene().AddChild("Sign");
    object.SetLocalRotation(350);
    Tween tween = RotateTo(object, 10, 1).Eased(Ease::Linear);
    Game.Step(0);
    Run(0.5);
    // From 350 to 10 it is 20 degrees forwards, so the middle is 360, which isn't wrapped to 0.
    // The long way round would be at 180.
    EXPECT_FLOAT_EQ(object.LocalRotation(), 360);
}

TEST_F(TweenTest, ShakesAroundItsPlaceAndEndsThere) {
    SceneObject& object = Game.GetWorld().Scene().AddChild("Stone");
    object.SetLocalPosition({5, 5, 1});
    Tween tween = ShakePosition(object, {0.1f, 0.05f}, 0.5);
    float widest = 0;
    Game.Step(0);
    // The 32 frames add up to exactly 0.5 s, so the last one must put the stone back. The limits
    // below leave a little room for rounding.
    for (int i = 0; i < 32; ++i) {
        Game.Step(1 / 64.0);
        Vector3 offset = object.LocalPosition() - Vector3(5, 5, 1);
        EXPECT_LE(std::abs(offset.X), 0.1001f);
        EXPECT_LE(std::abs(offset.Y), 0.0501f);
        widest = std::max(widest, offset.Length());
    }
    EXPECT_GT(widest, 0.03f);
    EXPECT_EQ(object.LocalPosition(), Vector3(5, 5, 1));
}

TEST_F(TweenTest, FollowsAPathAtConstantSpeed) {
    SceneObject& object = Game.GetWorld().Scene().AddChild("Loot");
    Tween tween = MoveAlong(object, std::vector<Vector3>{{1, 2}, {6, 0}}, 1);
    Game.Step(0);
    std::vector<float> steps;
    for (int i = 0; i < 16; ++i) {
        Vector3 previous = object.LocalPosition();
        Game.Step(1 / 16.0);
        steps.push_back(Distance(previous, object.LocalPosition()));
    }
    auto [slowest, fastest] = std::minmax_element(steps.begin(), steps.end());
    // Equal times must give nearly equal ways. Moving evenly through the curve's parameter instead
    // of its length would make the steps differ.
    EXPECT_LT(*fastest, *slowest * 1.1f);
    EXPECT_EQ(object.LocalPosition(), Vector3(6, 0));
}

TEST_F(TweenTest, AllocatesNothingWhilePlaying) {
    SceneObject& object = Game.GetWorld().Scene().AddChild("Leaf");
    Sequence sequence;
    sequence.Append(RotateTo(object, 30, 0.2)).Join(ShakePosition(object, {1, 1}, 0.3)).Call([] {});
    sequence.Endless();
    Tween pulse = ScaleTo(object, 2, 0.3).Endless(LoopKind::Yoyo).InRealTime();
    // The first second plays the 0.3 s sequence more than three times, so whatever is allocated
    // once, at a start or a repeat, is done before the counting.
    Run(1, 0.02);
    long countBefore = allocationCount;
    Run(5, 0.02);
    EXPECT_EQ(allocationCount, countBefore);
}
