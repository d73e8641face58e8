/*
 * Runs physics on boxes that drop onto a floor, a moving raft or a trampoline, and checks how the
 * components on them react. Each test adds components to a box, collects their events in local
 * variables and steps the game for a set time, so the expected values follow from gravity and the
 * simulated time. One test feeds velocities straight into the impact calculation, without any
 * bodies. The floor and the raft are announced as platforms through `CPlatform`, which the code
 * that created it also disposes of.
 */
#include "engine/physics/BoxCollider.h"
#include "game/app/App.h"
#include "game/level/bodies/BouncingBody.h"
#include "game/level/bodies/BouncingPlatform.h"
#include "game/level/bodies/CPlatform.h"
#include "game/level/bodies/ChangePhysicsLayerOnFall.h"
#include "game/level/bodies/HeavyObject.h"
#include "game/level/bodies/ImpactTrigger.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Drops boxes one cell wide onto a floor whose top is at a height of 0.
struct FallTest : testing::Test {
    App Game;
    // Declared after `Game`, so it is destroyed first, while the objects subscribed to still
    // exist.
    Disposables Subscriptions;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    SceneObject& Floor = Scene.AddChild("Floor");

    FallTest() {
        Floor.SetPosition({0, -0.5f});
        Floor.Add<BoxCollider>().SetSize({20, 1});
        CPlatform::GetOrCreate(Floor)->Configure(PlatformOptionsEnum::StaticGroundFeatureSet, nullptr);
    }
    ~FallTest() override { CPlatform::TryGet(Floor)->Dispose(); }
    // A box that rests on the floor has its centre at 0.5.
    SceneObject& AddBox(Vector2 position) {
        SceneObject& box = Scene.AddChild("Box");
        box.SetPosition(position);
        box.Add<Rigidbody>();
        box.Add<BoxCollider>();
        return box;
    }
    // Each frame is slightly longer than a fixed step, so it always includes one.
    void Run(double seconds) {
        // The 0.001 keeps rounding errors in the sum from adding a frame, so 0.3 s are 15 frames.
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.0200001);
    }
};

}  // namespace

TEST_F(FallTest, RestingChangesStateAndLayerButShortHopsDont) {
    SceneObject& box = AddBox({0, 0.52f});
    auto& trigger = box.Add<OnFallTrigger>();
    box.Add<ChangePhysicsLayerOnFall>();
    // Each state, and how long after the previous one it began, in hundredths of a second.
    std::vector<std::pair<FallStateEnum, int>> states;
    double stateStart = 0;
    trigger.State
        .Subscribe([&](FallStateEnum state) {
            double now = Game.GetLoop().Time().Now();
            // Rounding hides the slight excess of each frame.
            states.emplace_back(state, static_cast<int>(std::lround((now - stateStart) * 100)));
            stateStart = now;
        })
        .AddTo(Subscriptions);
    // Drops what was reported on subscribing, while `stateStart` keeps its time.
    states.clear();
    Run(0.3);
    ASSERT_EQ(states.size(), 2u);
    EXPECT_EQ(states[0].first, FallStateEnum::UnstableGround);
    EXPECT_EQ(states[1], std::pair(FallStateEnum::StableGround, 10));
    // The layer "NonInteractive".
    EXPECT_EQ(box.Layer(), 12);

    // A hop this short doesn't count as a fall.
    box.Get<Rigidbody>()->SetVelocity({0, 0.3f});
    // At this speed the box is in the air for only about 2 * 0.3 / 9.8 = 0.06 s.
    Run(0.3);
    EXPECT_EQ(states.size(), 2u);
    Floor.SetActive(false);
    Run(0.2);
    ASSERT_EQ(states.size(), 3u);
    EXPECT_EQ(states[2].first, FallStateEnum::NoCollisions);
    EXPECT_EQ(box.Layer(), 0);
}

TEST_F(FallTest, ImpactReportsTheFallsHeightOnce) {
    SceneObject& box = AddBox({0, 3.5f});
    std::vector<float> heights;
    box.Add<ImpactTrigger>().Subscribe([&](float height) { heights.push_back(height); }).AddTo(Subscriptions);
    // The bottom of the box falls from 3 to 0 in about 0.8 s. The rest of the 2 s would reveal a
    // second report.
    Run(2);
    ASSERT_EQ(heights.size(), 1u);
    EXPECT_NEAR(heights[0], 3, 0.2f);
}

TEST_F(FallTest, ImpactProcessorComparesTheLatestVelocities) {
    // Stores the last three velocities.
    ImpactProcessor impact(3);
    EXPECT_EQ(impact.GetFallDecelerationRatio(), 1);
    EXPECT_EQ(impact.Tick({-3, 1}), 0);
    // A body that falls 5.1 cells reaches a speed of 10 cells per second.
    EXPECT_NEAR(impact.Tick({2, -10}), 5.1f, 0.01f);
    EXPECT_EQ(impact.GetFallDecelerationRatio(), std::numeric_limits<float>::infinity());
    impact.Tick({4, -4});
    EXPECT_EQ(impact.MaxHorizontalVelocityUnsigned(), 4);
    // This fourth tick pushes out {-3, 1}. The remaining falling speeds of 10, 4 and 2 give 10 / 2
    // = 5, and the horizontal ones of 2, 4 and 4 give 4 / 2 = 2.
    impact.Tick({4, -2});
    EXPECT_EQ(impact.GetFallDecelerationRatio(), 5);
    EXPECT_EQ(impact.MinHorizontalVelocitySigned(), 2);
    EXPECT_EQ(impact.GetHorizontalAccelerationRatioUnsigned(), 2);
}

TEST_F(FallTest, OnlyHeavyObjectsSupportedOnBothSidesRideAlong) {
    SceneObject& raft = Scene.AddChild("Raft");
    raft.SetPosition({0, 1});
    auto& body = raft.Add<Rigidbody>();
    body.SetKinematic(true);
    auto& top = raft.Add<BoxCollider>();
    top.SetSize({4, 0.5f});
    // Friction can't carry a box along, so one that moves with the raft must be held by its
    // `HeavyObject`.
    top.SetSettings({.Friction = 0});
    CPlatform::GetOrCreate(raft)->Configure(PlatformOptionsEnum::DynamicGroundFeatureSet, body);

    SceneObject& box = AddBox({0, 1.8f});
    // The raft ends at 2, so less than half of this box, which goes from 1.7 to 2.7, is supported.
    SceneObject& boxAtEdge = AddBox({2.2f, 1.8f});
    int falls = 0;
    for (SceneObject* each : {&box, &boxAtEdge}) {
        // Keeps the box at the edge from tipping over.
        each->Get<Rigidbody>()->SetSettings({.Freeze = BodyFreezeEnum::Rotation});
        each->Add<Joint>();
        each->Add<HeavyObject>().OnFall.Subscribe([&] { ++falls; }).AddTo(Subscriptions);
    }
    Run(0.6);
    EXPECT_EQ(falls, 1);
    body.SetVelocity({-1, 0});
    Run(1);
    EXPECT_NEAR(box.Position().X, -1, 0.05f);
    EXPECT_GT(boxAtEdge.Position().X, 2);

    box.Get<HeavyObject>()->SetHeavy(false);
    Run(0.2);
    float position = box.Position().X;
    body.SetVelocity({1, 0});
    // Removes any speed left from the ride, so that only the raft could still move the box.
    box.Get<Rigidbody>()->SetVelocity({});
    Run(0.5);
    EXPECT_NEAR(box.Position().X, position, 0.05f);
    CPlatform::TryGet(raft)->Dispose();
}

TEST_F(FallTest, TrampolineBouncesEachVisitorOnce) {
    SceneObject& trampoline = Scene.AddChild("Trampoline");
    trampoline.SetPosition({0, 0.25f});
    auto& area = trampoline.Add<BoxCollider>();
    area.SetTrigger(true);
    area.SetSize({1, 0.5f});
    auto& platform = trampoline.Add<BouncingPlatform>();
    int bounces = 0;
    platform.OnBounce.Subscribe([&] { ++bounces; }).AddTo(Subscriptions);

    SceneObject& ball = AddBox({0, 2});
    SceneObject& ear = ball.AddChild("Ear");
    // A second collider of the same body also enters the trigger, but mustn't cause a second
    // bounce.
    ear.Add<BoxCollider>();
    ball.Add<BouncingBody>().VelocityModifier = 0.5f;
    // The ball's bottom takes about 0.45 s to fall from 1.5 to the top of the area at 0.5. It
    // arrives at about 4.4 cells per second, which the modifier halves to 2.2.
    Run(0.4);
    EXPECT_EQ(bounces, 0);
    Run(0.16);
    EXPECT_EQ(bounces, 1);
    EXPECT_GT(ball.Get<Rigidbody>()->Velocity().Y, 1);
    EXPECT_LE(ball.Get<Rigidbody>()->Velocity().Y, 2.5f);

    // A ball that has left is no longer counted, and a disabled trampoline bounces nothing.
    ball.SetPosition({5, 5});
    Run(0.04);
    EXPECT_EQ(platform.GetBodiesInside(), 0);
    platform.SetEnabled(false);
    // The ball now overlaps the area again: it begins at 0.1, and the area ends at 0.5.
    ball.SetPosition({0, 0.6f});
    Run(0.1);
    EXPECT_EQ(bounces, 1);
    EXPECT_EQ(platform.GetBodiesInside(), 0);
}
