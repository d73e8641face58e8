/*
 * Steers a weightless dog through his `CPhysicsBody` and checks his velocity after fixed steps.
 * Steering, pushes, bounces and the speed of a platform meet in that one velocity, so the tests
 * check how they combine and which of them wins. Platforms affect the dog through trigger contact,
 * and one test measures the force that goes back to the platform. The last test leaves the dog
 * aside and follows a joint that is pulled around a circle.
 */
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/level/bodies/ManualPhysicsBody.h"
#include "game/level/bodies/Platform.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct PhysicsBodyTest : testing::Test {
    App Game;
    Disposables Subscriptions;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    SceneObject& Dog = Scene.AddChild("Dog");
    Rigidbody& Body = Dog.Add<Rigidbody>();

    PhysicsBodyTest() {
        Body.SetSettings({.GravityScale = 0});
        Dog.Add<BoxCollider>();
        Dog.AddChild("Head").Add<BoxCollider>();
        // Has to be added before `Control` is called, which relies on finding a `CPhysicsBody`.
        Dog.Add<ManualPhysicsBody>();
        CDynamicPlatformTarget::GetOrCreate({Dog, Dog.Child(0)});
        // Steers the dog horizontally but not vertically.
        Control().ManualVelocityControl.Set({true, false});
    }
    CPhysicsBody& Control() { return *CPhysicsBody::TryGet(Dog); }
    // Each frame is slightly longer than a fixed step, so it always includes one.
    void RunSteps(int count = 1) {
        for (int i = 0; i < count; ++i) Game.GetLoop().Step(0.0200001);
    }
    // Adds a moving platform that only has a trigger, so it touches the dog without pushing him.
    Platform& AddPlatform(Vector2 position, Vector2 velocity) {
        SceneObject& object = Scene.AddChild("Platform");
        object.SetPosition(position);
        auto& body = object.Add<Rigidbody>();
        body.SetKinematic(true);
        body.SetVelocity(velocity);
        object.Add<BoxCollider>().SetTrigger(true);
        auto& platform = object.Add<Platform>();
        // The dog inherits the velocity of this body.
        platform.MeasureRigidBody = body;
        return platform;
    }
};

}  // namespace

TEST_F(PhysicsBodyTest, SpeedGrowsByAtMostFivePerStep) {
    Control().TargetVelocityRelative.Set({12, 0});
    // The third step adds only the 2 that are missing, and the fourth shows that the speed then
    // stays.
    for (float expected : {5.f, 10.f, 12.f, 12.f}) {
        RunSteps();
        EXPECT_FLOAT_EQ(Body.Velocity().X, expected);
    }
}

TEST_F(PhysicsBodyTest, PushesAndBouncesApplyAfterSteering) {
    Control().TargetVelocityRelative.Set({3, 0});
    App::FixedScheduler()
        .Subscribe([this] {
            CPushReceiver::TryGet(Dog)->ApplyVelocity.Execute({4, 6});
        })
        .AddTo(Subscriptions);
    RunSteps();
    // Only the vertical part of the push applies, since the horizontal velocity is steered.
    EXPECT_EQ(Body.Velocity(), Vector2(3, 6));
    // Otherwise the push would be repeated in each later step.
    Subscriptions.Clear();

    // With steering off, the target of 3 no longer counts. The bounce then replaces the vertical 6
    // left by the push instead of adding to it.
    Control().ManualVelocityControl.Set({false, false});
    CBouncingBody::TryGet(Dog)->Bounce.Execute(8);
    RunSteps();
    EXPECT_EQ(Body.Velocity(), Vector2(0, 8));
    RunSteps();
    EXPECT_EQ(CBouncingBody::TryGet(Dog)->VerticalVelocity.Value(), 8);
}

TEST_F(PhysicsBodyTest, LatestPlatformCarriesTheBody) {
    auto inheritedVelocity = [this] { return Control().InheritedVelocity.Value(); };
    Control().TargetVelocityRelative.Set({3, 0});
    Platform& first = AddPlatform({}, {2, 0});
    RunSteps(4);
    EXPECT_EQ(inheritedVelocity(), Vector2(2, 0));
    // This is 3 of his own plus 2 from the platform.
    EXPECT_FLOAT_EQ(Body.Velocity().X, 5);

    Control().TargetVelocityRelative.Set({});
    // Placed where the dog is now, since he has moved away from the origin.
    Platform& second = AddPlatform(Dog.Position().XY(), {-1, 0});
    RunSteps(2);
    EXPECT_EQ(inheritedVelocity(), Vector2(-1, 0));
    EXPECT_FALSE(CDynamicPlatformTarget::TryGet(Dog)->CanDigFromPlatform.Value());
    // Losing the older platform changes nothing, because the dog already follows the second one.
    first.Object().Destroy();
    RunSteps();
    EXPECT_EQ(inheritedVelocity(), Vector2(-1, 0));
    second.Object().Destroy();
    RunSteps();
    EXPECT_EQ(inheritedVelocity(), Vector2());
}

TEST_F(PhysicsBodyTest, RunningPushesAFloatingPlatformBack) {
    SceneObject& raft = Scene.AddChild("Raft");
    auto& raftBody = raft.Add<Rigidbody>();
    raftBody.SetSettings({.Mass = 2, .GravityScale = 0});
    auto& topObject = Scene.AddChild("Top");
    // Inactive until both bodies are assigned, so that `Platform` becomes active with its fields
    // set.
    topObject.SetActive(false);
    topObject.Add<BoxCollider>().SetTrigger(true);
    auto& top = topObject.Add<Platform>();
    top.MeasureRigidBody = raftBody;
    top.BackPressureRigidBody = raftBody;
    topObject.SetActive(true);
    // Gives the dog time to touch the platform before he runs.
    RunSteps(2);
    Control().TargetVelocityRelative.Set({1, 0});
    RunSteps();
    // The force on the raft is twice the dog's mass (1) times his speed (1). In 0.02 s, a force of 2 gives a
    // mass of 2 a speed of 0.02.
    EXPECT_NEAR(raftBody.Velocity().X, -0.02f, 1e-4f);
}

TEST_F(PhysicsBodyTest, TestPlatformPullsABodyInACircle) {
    Template wheel(Json::Parse(R"({
        "Position": [10, 5, 0], "Rotation": 90,
        "Components": [{"Type": "TestPlatform", "TargetJoint": "Board", "Radius": 2, "Frequency": 0.25}],
        "Children": [{"Name": "Board", "Position": [2, 0, 0], "Components": [
            {"Type": "Rigidbody", "GravityScale": 0},
            {"Type": "Joint", "Settings": {"Kind": "Target"}}]}]})"));
    Container services;
    SceneObject& board = wheel.Instantiate(Scene, services).Child(0);
    // The board starts at {10, 7}, because the wheel's rotation of 90 turns its offset {2, 0} into
    // {0, 2}. At 0.25 turns per second, 50 frames are a quarter turn counterclockwise.
    for (Vector2 position : {Vector2{8, 5}, {10, 3}, {12, 5}, {10, 7}}) {
        RunSteps(50);
        // The body lags a little.
        EXPECT_LT((board.Position().XY() - position).Length(), 0.3f) << position.X << " " << position.Y;
    }
}
