/*
 * Runs animators in a small scene, frame by frame, and checks what they do to a leaf object and
 * the bell on it. Most tests take the plan from `MakePlan`, change it if needed, connect it, and
 * give it to an animator. They then set parameters or call `Play`, and step the game to see which
 * state is current and which values the clips have written. Frames last a quarter of a second
 * unless a test says otherwise, which makes the expected positions whole numbers. The last test
 * needs no scene: it reads faulty plans and compares the error messages.
 */
#include "engine/animation/Animator.h"
#include "engine/base/Log.h"
#include "engine/data/DataError.h"
#include "engine/data/TypeRegistry.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Shows what an animator does to a component. The fields and the method in `Describe` can be named
// by clips, while the two counters are left out and just record the calls.
struct Bell : ComponentOf<Bell> {
    static void Describe(Description<Bell>& fields) {
        fields.Method<&Bell::Ring>("Ring").Add("Loudness", &Bell::Loudness).Add("Size", &Bell::Size);
    }
    void Ring(int times) { TimesRung += times; }
    void OnFieldsChanged() override { ++ChangeCount; }

    float Loudness = 1;
    int Size = 1;
    int TimesRung = 0;
    int ChangeCount = 0;
};
REGISTER_COMPONENT(Bell);

// Switches off the object of the very animator that is entering the state, so the animator must
// cope with that in the middle of its work.
struct DeactivateObject : AnimatorAction {
    static void Describe(Description<DeactivateObject>&) {}
    void OnEntered(Animator& animator) const override { animator.Object().SetActive(false); }
};
REGISTER_TYPE(AnimatorAction, DeactivateObject, "DeactivateObject");

std::shared_ptr<Clip> MakeClip(const char* name, const char* json) {
    auto clip = std::make_shared<Clip>(FromJson<Clip>(Json::Parse(json), FieldContext(true)));
    clip->Name = name;
    return clip;
}

const AnimatorKey Go("Go"), Hit("Hit"), Pace("Pace"), Kind("Kind"), Stand("Stand"), Walk("Walk"),
    Hurt("Hurt");

// The members depend on each other in this order: the hero needs the game's scene, the leaf needs
// the hero, and the bell needs the leaf.
struct AnimatorTest : testing::Test {
    Loop Game{Workers::Mode::Repeatable};
    SceneObject& Hero = Game.GetWorld().Scene().AddChild("Hero");
    SceneObject& Leaf = Hero.AddChild("Leaf");
    Bell& LeafBell = Leaf.Add<Bell>();

    // The leaf stands at x 0, walks from 0 to 8 once a second, and is at -1 for a quarter of a second when
    // hurt.
    std::shared_ptr<AnimatorPlan> MakePlan() {
        // A transition without "From" can start in any state that "Except" doesn't name, so a hit
        // also works while the hero is hurt. All conditions of a transition must hold: with `Go`
        // off and `Pace` at 0.5, the leaf keeps walking. "AfterRounds" lets the hurt state end by
        // itself once its clip has played.
        auto plan = std::make_shared<AnimatorPlan>(FromJson<AnimatorPlan>(Json::Parse(R"({
            "Parameters": {"Go": "Bool", "Pace": "Float", "Kind": "Int", "Hit": "Trigger"},
            "Layers": [{
                "States": [{"Name": "Stand"}, {"Name": "Walk", "SpeedParameter": "Pace"}, {"Name": "Hurt"}],
                "Transitions": [
                    {"To": "Hurt", "Conditions": ["Hit", "Kind != 3"], "BlendSeconds": 0},
                    {"From": ["Stand"], "To": "Walk", "Conditions": ["Go"], "BlendSeconds": 0},
                    {"To": "Stand", "Conditions": ["!Go", "Pace < 0.5"], "Except": ["Hurt"], "BlendSeconds": 0.5},
                    {"From": ["Hurt"], "To": "Stand", "AfterRounds": 1, "BlendSeconds": 0}
                ]}]
        })"),
                                                                          FieldContext(true)));
        // Clips are assigned by position, so these indexes must follow the order of "States"
        // above. Tests that change a state use the same indexes.
        auto& states = plan->Layers[0].States;
        states[0].Clip = MakeClip("Stand", R"({"Length": 1, "Loops": true})");
        // The last two numbers of a key are its slopes. With 8 on both sides, the leaf moves in a
        // straight line, 2 units in each quarter of a second.
        states[1].Clip = MakeClip("Walk", R"({"Length": 1, "Loops": true, "Tracks": {"Leaf": {
            "Position.X": [[0, 0, 8, 8], [1, 8, 8, 8]]}}, "Events": [{"Time": 0.5, "Name": "Step", "Number": 4}]})");
        states[2].Clip =
            MakeClip("Hurt", R"({"Length": 0.25, "Tracks": {"Leaf": {"Position.X": [[0, -1]]}}})");
        return plan;
    }
    Animator& AddAnimator(std::shared_ptr<AnimatorPlan> plan) {
        plan->Connect();
        auto& animator = Hero.Add<Animator>();
        animator.Plan = std::move(plan);
        // `Add` created the animator at once, before it had a plan.
        animator.OnCreated();
        return animator;
    }
    void RunFrame(double seconds = 0.25) { Game.Step(seconds); }
    float LeafXAfterFrame(double seconds = 0.25) {
        RunFrame(seconds);
        return Leaf.LocalPosition().X;
    }
};

}  // namespace

TEST_F(AnimatorTest, FollowsItsParameters) {
    Animator& animator = AddAnimator(MakePlan());
    std::vector<int> eventNumbers;
    auto subscription =
        animator.Events.Subscribe([&](const ClipEvent& event) { eventNumbers.push_back(event.Number); });
    EXPECT_EQ(LeafXAfterFrame(), 0);
    animator.SetFloat(Pace, 1);
    animator.SetBool(Go, true);
    // This frame only enters the state; the leaf moves from the next one on.
    EXPECT_EQ(LeafXAfterFrame(), 0);
    EXPECT_EQ(animator.State(), Walk);
    // At a pace of 1, a frame of 0.25 s covers a quarter of the 8 units.
    EXPECT_EQ(LeafXAfterFrame(), 2);
    EXPECT_EQ(LeafXAfterFrame(), 4);
    // The second of these frames ends exactly at 0.5 s, the time of the event, and that is enough
    // to send it.
    EXPECT_EQ(eventNumbers, std::vector{4});
    animator.SetFloat(Pace, 0.5f);
    // Half the pace gives half the way: 0.25 s * 0.5 * 8 = 1.
    EXPECT_EQ(LeafXAfterFrame(), 5);
    animator.SetBool(Go, false);
    // `Go` is off now, but a pace of 0.5 isn't below 0.5, so the way back to `Stand` stays shut
    // for another frame.
    EXPECT_EQ(LeafXAfterFrame(), 6);
    // The leaf blends back within half a second, wherever it was.
    animator.SetFloat(Pace, 0.4f);
    // The three frames run from left to right. After 0.25 s in total, half of the blend is over,
    // and after 0.51 s it has ended.
    float before = LeafXAfterFrame(0.01), middle = LeafXAfterFrame(0.24), end = LeafXAfterFrame(0.26);
    EXPECT_EQ(animator.State(), Stand);
    EXPECT_GT(before, 5.9f);
    EXPECT_NEAR(middle, before / 2, 0.1f);
    EXPECT_EQ(end, 0);
    // The transition back also works after a clip has run backwards past its start.
    animator.SetBool(Go, true);
    animator.SetFloat(Pace, -1);
    RunFrame();
    RunFrame();
    animator.SetBool(Go, false);
    RunFrame();
    EXPECT_EQ(animator.State(), Stand);
}

TEST_F(AnimatorTest, SendsTheEventsOfEachRoundOnce) {
    struct Case {
        const char* Clip;
        std::vector<int> Expected;
    };
    // Each clip runs for four frames, 1 s in all. The first two don't loop, so their events come
    // once, even with a length of 0 or an event at the very end. The looping one sends 1 at 0 s, 2
    // at 0.25 s, 1 at 0.5 s, 2 at 0.75 s, and 1 at 1 s, where the third round begins.
    for (
        const auto& [clip, expected] : {
            Case{R"({"Length": 0.5, "Events": [{"Time": 0, "Number": 1}, {"Time": 0.5, "Number": 2}]})",
                 {1, 2}},
            Case{R"({"Length": 0, "Events": [{"Time": 0, "Number": 1}]})", {1}},
            Case{
                R"({"Length": 0.5, "Loops": true, "Events": [{"Time": 0, "Number": 1}, {"Time": 0.25, "Number": 2}]})",
                {1, 2, 1, 2, 1}},
        }) {
        auto plan = MakePlan();
        plan->Layers[0].States[0].Clip = MakeClip("Events", clip);
        // Animators of earlier cases stay in the scene, so each case gets its own hero and listens
        // just to that one's animator.
        SceneObject& hero = Game.GetWorld().Scene().AddChild("Another");
        hero.AddChild("Leaf");
        plan->Connect();
        auto& animator = hero.Add<Animator>();
        animator.Plan = plan;
        animator.OnCreated();
        std::vector<int> eventNumbers;
        auto subscription =
            animator.Events.Subscribe([&](const ClipEvent& event) { eventNumbers.push_back(event.Number); });
        for (int i = 0; i < 4; ++i) RunFrame();
        EXPECT_EQ(eventNumbers, expected) << clip;
    }
}

TEST_F(AnimatorTest, TriggersWaitForATransitionAndCanRestartAState) {
    Animator& animator = AddAnimator(MakePlan());
    // Makes "Kind != 3" fail, so the trigger finds no transition and has to stay set until `Kind`
    // changes.
    animator.SetInt(Kind, 3);
    animator.SetTrigger(Hit);
    RunFrame();
    EXPECT_EQ(animator.State(), Stand);
    animator.SetInt(Kind, 2);
    EXPECT_EQ(LeafXAfterFrame(), -1);
    // The transition has used up the trigger; otherwise it would start the state again in the next
    // frame.
    EXPECT_EQ(animator.Get(Hit), 0);
    // A second hit starts the state over.
    RunFrame(0.2);
    animator.SetTrigger(Hit);
    RunFrame(0.01);
    // Without the restart, the clip would now be past 0.4 s and its 0.25 s would be over. Counted
    // from the second hit, it is at about 0.2 s, and the next 0.1 s ends it.
    RunFrame(0.2);
    EXPECT_EQ(animator.State(), Hurt);
    RunFrame(0.1);
    EXPECT_EQ(animator.State(), Stand);
}

TEST_F(AnimatorTest, StartsOverWhenReenabledUnlessItKeepsItsState) {
    Animator& animator = AddAnimator(MakePlan());
    for (bool keepsState : {true, false}) {
        animator.KeepsState = keepsState;
        animator.SetBool(Go, true);
        // Starts halfway through the clip. The frame of 0 s then shows the pose without moving on:
        // half of 8 is 4.
        ASSERT_TRUE(animator.Play(Walk, 0.5));
        EXPECT_EQ(LeafXAfterFrame(0), 4);
        Hero.SetActive(false);
        Hero.SetActive(true);
        // No frame runs in between, so this is the state that reenabling itself has chosen, not
        // one reached by a transition.
        EXPECT_EQ(animator.State(), keepsState ? Walk : Stand);
    }
    EXPECT_FALSE(animator.Play(AnimatorKey("Fly")));
}

TEST_F(AnimatorTest, KeepsParametersSetBeforeItWasActive) {
    SceneObject& lateHero = Game.GetWorld().Scene().AddChild("Late");
    lateHero.AddChild("Leaf");
    // The object is hidden before the animator is added. Nothing calls `OnCreated` by hand here,
    // so activating the object must start the animator without losing `Go`.
    lateHero.SetActive(false);
    auto& animator = lateHero.Add<Animator>();
    auto plan = MakePlan();
    plan->Connect();
    animator.Plan = plan;
    animator.SetBool(Go, true);
    lateHero.SetActive(true);
    RunFrame();
    EXPECT_EQ(animator.State(), Walk);
}

TEST_F(AnimatorTest, RunsActionsWhenAStateIsEntered) {
    auto plan = MakePlan();
    plan->Layers[0].States[2].OnEnter.push_back(std::make_unique<DeactivateObject>());
    Animator& animator = AddAnimator(plan);
    RunFrame();
    animator.SetTrigger(Hit);
    RunFrame();
    EXPECT_FALSE(Hero.IsActive());
}

TEST_F(AnimatorTest, LaterLayersOverrideEarlierOnesWhileTheirClipsPlay) {
    auto plan = MakePlan();
    auto& layer = plan->Layers.emplace_back();
    // The layer starts in a state without a clip, so it changes nothing until `Ring` is played.
    layer.States.emplace_back().Name = AnimatorKey("Nothing");
    // Taken after the last `emplace_back` on `States`, since adding another state could move this
    // one and leave the reference dangling.
    auto& ringState = layer.States.emplace_back();
    ringState.Name = AnimatorKey("Ring");
    // A track can name a field alone or with its component, as "Loudness" and "Bell.Size" do.
    ringState.Clip = MakeClip("Ring", R"({"Length": 1, "Tracks": {"Leaf": {
        "Position.X": [[0, 5]], "Loudness": [[0, 3]], "Bell.Size": [[0, 2.6]], "Active": [[0, true], [0.5, false]]}},
        "Events": [{"Time": 0, "Call": "Leaf:Bell.Ring", "Argument": 2}]})");
    Animator& animator = AddAnimator(plan);
    animator.Play(Walk);
    // `Pace` is still 0, so the leaf walks on the spot.
    EXPECT_EQ(LeafXAfterFrame(), 0);
    EXPECT_EQ(LeafBell.ChangeCount, 0);
    // No layer is given: the state is found by its name in the second one.
    animator.Play(AnimatorKey("Ring"));
    EXPECT_EQ(animator.State(1), AnimatorKey("Ring"));
    EXPECT_EQ(LeafXAfterFrame(), 5);
    EXPECT_EQ(LeafBell.Loudness, 3);
    // `Size` is an integer, so 2.6 is rounded to 3, not cut off to 2.
    EXPECT_EQ(LeafBell.Size, 3);
    // One call for each of the two fields that the clip has set.
    EXPECT_EQ(LeafBell.ChangeCount, 2);
    EXPECT_EQ(LeafBell.TimesRung, 2);
    RunFrame();
    // Two frames have brought the clip to 0.5 s, where its "Active" track turns false. The
    // animator sits on the hero, so it goes on running while the leaf is off.
    EXPECT_FALSE(Leaf.IsActive());
    // Leaving a state restores everything that its clip has changed.
    animator.Play(AnimatorKey("Nothing"));
    RunFrame();
    EXPECT_TRUE(Leaf.IsActive());
    EXPECT_EQ(LeafBell.Loudness, 1);
}

TEST_F(AnimatorTest, RejectsFaultyPlans) {
    struct Case {
        const char* Json;
        const char* Reason;
    };
    for (
        const auto& [json, reason] : {
            Case{R"({"Layers": [{"Name": "A", "States": []}]})", "layer A has no states"},
            Case{R"({"Layers": [{"Name": "A", "Transitions": [{"To": "B"}], "States": [{"Name": "C"}]}]})",
                 "layer A has no state B"},
            Case{
                R"({"Layers": [{"Transitions": [{"To": "C", "Conditions": ["Up"]}], "States": [{"Name": "C"}]}]})",
                "there is no parameter Up"},
            Case{
                R"({"Layers": [{"Transitions": [{"To": "C", "Conditions": ["Up > x"]}], "States": [{"Name": "C"}]}]})",
                "Layers[0].Transitions[0].Conditions[0]: expected a number at the end of \"Up > x\""},
        }) {
        // Reading and connecting share one `try`, because a plan may be rejected at either step.
        try {
            FromJson<AnimatorPlan>(Json::Parse(json), FieldContext(true)).Connect();
            ADD_FAILURE() << json;
        } catch (const DataError& error) {
            EXPECT_STREQ(error.what(), reason);
        }
    }
}
