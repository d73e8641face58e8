/*
 * Checks how a Sequence lines up tweens, waits and callbacks, and what it does when it repeats,
 * jumps or loses a part. The tweens write to X and Y and the callbacks add to Said, so a test can
 * compare the value after each quarter second and the order of the calls.
 */
#include "engine/animation/Sequence.h"
#include "engine/scene/Loop.h"

#include <string>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct SequenceTest : testing::Test {
    Loop Game{Workers::Mode::Repeatable};
    float X = 0;
    float Y = 0;
    std::string Said;

    Tween TweenTo(float& value, float goal, double seconds) {
        return Animate([&value] { return value; }, [&value](float now) { value = now; }, goal, seconds)
            .Eased(Ease::Linear);
    }
    // Plays steps of a quarter second, and returns X after each one.
    std::vector<float> Play(int steps) {
        std::vector<float> xValues;
        Game.Step(0);
        for (int i = 0; i < steps; ++i) {
            Game.Step(0.25);
            xValues.push_back(X);
        }
        return xValues;
    }
    std::function<void()> Say(const char* text) {
        return [this, text] { Said += text; };
    }
};

using Values = std::vector<float>;

}  // namespace

// X moves until 0.5 s, and Y beside it until 1 s. The call and the wait follow the longer of the
// two, so X moves on from 1.25 to 1.75 s.
TEST_F(SequenceTest, PlaysItsPartsOnTime) {
    Sequence sequence;
    sequence.Append(TweenTo(X, 1, 0.5))
        .Join(TweenTo(Y, 4, 1))
        .Call(Say("a"))
        .Wait(0.25)
        .Append(TweenTo(X, 3, 0.5));
    sequence.CallAt(0, Say("0")).OnEnd(Say("end"));
    EXPECT_EQ(sequence.RoundLength(), 1.75);
    EXPECT_EQ(Play(7), (Values{0.5, 1, 1, 1, 1, 2, 3}));
    EXPECT_EQ(Y, 4);
    EXPECT_EQ(Said, "0aend");
}

// An inner round is a wait and a move of 0.25 s each, and Yoyo plays the second round backwards:
// 0, 1, 0, 0. So an outer round takes four steps and adds one dot.
TEST_F(SequenceTest, RepeatsWithInnerRounds) {
    Sequence inner;
    inner.Wait(0.25).Append(TweenTo(X, 1, 0.25));
    inner.Repeated(2, LoopKind::Yoyo);
    Sequence outer;
    outer.Append(std::move(inner)).Call(Say("."));
    outer.Endless();
    EXPECT_EQ(Play(9), (Values{0, 1, 0, 0, 0, 1, 0, 0, 0}));
    EXPECT_EQ(Said, "..");
}

TEST_F(SequenceTest, SkipsCallbacksWhenItJumps) {
    Sequence sequence;
    sequence.Append(TweenTo(X, 1, 1))
        .Call(Say("never"))
        .Append(TweenTo(X, 0, 1))
        .Append(TweenTo(Y, 7, 1))
        .OnEnd(Say("end"));
    // X is halfway back from 1 to 0 here, although the first tween was jumped over.
    sequence.GoTo(1.5);
    EXPECT_EQ(X, 0.5f);
    sequence.GoTo(0.25);
    EXPECT_EQ(X, 0.25f);
    sequence.Complete();
    EXPECT_EQ(X, 0);
    EXPECT_EQ(Y, 7);
    EXPECT_EQ(Said, "end");
}

TEST_F(SequenceTest, ContinuesWhenAPartLosesItsTarget) {
    SceneObject& object = Game.GetWorld().Scene().AddChild("Leaf");
    Sequence sequence;
    sequence.Append(TweenTo(X, 1, 0.5).BoundTo(object)).Join(TweenTo(Y, 1, 0.5)).OnEnd(Say("end"));
    // This doesn't stop a tween that is part of a sequence: X still reaches 0.5. Destroying the
    // object then ends that part alone.
    KillTweens(object);
    Play(1);
    object.DestroyNow();
    Play(1);
    EXPECT_EQ(X, 0.5f);
    EXPECT_EQ(Y, 1);
    EXPECT_EQ(Said, "end");
}

// The callback at time 0 deletes the very sequence that is calling it, so nothing after it may
// run.
TEST_F(SequenceTest, CanBeDestroyedByItsOwnCallback) {
    auto sequence = std::make_unique<Sequence>();
    sequence->Call([&] { sequence.reset(); }).Append(TweenTo(X, 1, 0.5)).Call(Say("never"));
    Play(4);
    EXPECT_EQ(X, 0);
    EXPECT_EQ(Said, "");
}

TEST_F(SequenceTest, RejectsEndlessParts) {
    Sequence sequence;
    EXPECT_THROW(sequence.Append(TweenTo(X, 1, 1).Endless()), std::logic_error);
}
