/*
 * Runs a small physics world step by step and measures where joints take the bodies they hold.
 * Each test builds its own bodies, ties them with AddJoint, and changes motors, limits or
 * connections between runs of steps. By the numbers expected here a step lasts 0.02 s, so 50 steps
 * make one second.
 */
#include "engine/physics/PhysicsWorld.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

struct SimJointTest : testing::Test {
    PhysicsWorld World;

    void RunSteps(int steps) {
        while (steps-- > 0) World.Step();
    }
    SimBody& AddBox(Vector2 position, BodyTypeEnum type = BodyTypeEnum::Dynamic) {
        SimBody& box = World.AddBody({type}, position);
        box.AddCollider(ColliderShape::Box({1, 1}));
        return box;
    }
};

TEST_F(SimJointTest, ASliderOpensAndClosesADoorBetweenItsLimits) {
    SimBody& leaf = AddBox({3, 0});
    // At an angle of 90 the slider runs along Y. Its motor lifts the leaf by 1.5 in the first 50
    // steps, and the upper limit stops it at 2 during the next 50.
    SimJoint& slider = World.AddJoint({.Kind = JointKindEnum::Slider,
                                       .Angle = 90,
                                       .UsesMotor = true,
                                       .MotorSpeed = 1.5f,
                                       .UsesLimits = true,
                                       .UpperLimit = 2},
                                      leaf);
    RunSteps(50);
    EXPECT_NEAR(slider.Travel(), 1.5f, 0.05f);
    EXPECT_NEAR(leaf.Position().Y, 1.5f, 0.05f);
    RunSteps(50);
    EXPECT_NEAR(slider.Travel(), 2, 0.01f);
    slider.SetMotorSpeed(-1.5f);
    // 10 steps at -1.5 make 0.3, so the leaf goes from 2 to 1.7. The time that the motor spent
    // pushing against the limit must not delay the way back.
    RunSteps(10);
    EXPECT_NEAR(slider.Travel(), 1.7f, 0.02f) << "however long it has stood open";
    // At this speed the leaf would cover 100 units in 5 steps. The lower limit, left at its
    // default, has to stop it at 0.
    slider.SetMotorSpeed(-1000);
    RunSteps(5);
    EXPECT_NEAR(slider.Travel(), 0, 0.05f);
    EXPECT_NEAR(leaf.Position().X, 3, 0.001f);
}

TEST_F(SimJointTest, AFixedJointPinsACrateToALiftWhileEnabled) {
    SimBody& lift = AddBox({0, 0}, BodyTypeEnum::Kinematic);
    SimBody& crate = AddBox({0.3f, 1});
    SimJoint& pin = World.AddJoint({}, crate);
    pin.SetEnabled(false);
    RunSteps(5);
    pin.Connect(&lift);
    pin.SetEnabled(true);
    // The lift goes 3 units to the right and 3 back while it rises by 1. Even when it turns round
    // abruptly after 25 steps, the crate has to keep its offset of 0.3.
    for (int i = 0; i < 50; i++) {
        lift.SetVelocity({i < 25 ? 6.0f : -6.0f, 1});
        World.Step();
        EXPECT_NEAR(crate.Position().X - lift.Position().X, 0.3f, 0.03f);
    }
    EXPECT_NEAR(Distance(pin.AnchorPoint(), pin.ConnectedAnchorPoint()), 0, 0.03f);
    pin.Connect(nullptr);
    pin.SetEnabled(false);
    lift.SetVelocity({});
    crate.SetVelocity({});
    for (int i = 0; i < 20; i++) {
        World.Step();
        EXPECT_NEAR(crate.Position().Y - lift.Position().Y, 1, 0.02f) << "it lies on the lift again";
    }
    // The lift drops 4 units in 10 steps, faster than the crate can fall, so the gap shows that
    // the pin no longer holds.
    lift.SetVelocity({0, -20});
    RunSteps(10);
    EXPECT_GT(crate.Position().Y - lift.Position().Y, 2);
    pin.Connect(&lift);
    pin.SetEnabled(true);
    // Removing a body that a joint connects to must also release the crate, which falls from here
    // on.
    World.Remove(lift);
    float height = crate.Position().Y;
    RunSteps(10);
    EXPECT_LT(crate.Position().Y, height);
}

TEST_F(SimJointTest, MotorsRollACartAndPullingJointsReachTheirTarget) {
    World.AddBody({BodyTypeEnum::Static}).AddCollider(ColliderShape::Box({100, 1}));
    SimBody& cart = World.AddBody({}, {0, 1});
    cart.AddCollider(ColliderShape::Box({1.4f, 0.3f}));
    for (float x : {-0.5f, 0.5f}) {
        SimBody& wheel = World.AddBody({}, {x, 0.75f});
        wheel.AddCollider(ColliderShape::Circle(0.25f)).SetSettings({.Friction = 1});
        // One turn per second in the negative direction rolls the cart towards positive X.
        World.AddJoint({.Kind = JointKindEnum::Hinge, .UsesMotor = true, .MotorSpeed = -360}, wheel, &cart);
    }
    RunSteps(100);
    EXPECT_NEAR(cart.Velocity().X, 2 * 3.1416f * 0.25f, 0.1f);  // one turn of its wheels per second
    EXPECT_NEAR(cart.Angle(), 0, 2);

    SimBody& lamp = AddBox({20, 9});
    SimJoint& targetJoint = World.AddJoint({.Kind = JointKindEnum::Target, .Target = {20, 12}}, lamp);
    SimBody& cloud = AddBox({30, 9});
    // ConnectsInPlace is off, so the offset of (0, 3) counts and not the 10 units between the two
    // at the start. The lamp is drawn up to 12, so the cloud ends at 12 + 3 = 15.
    SimJoint& relativeJoint = World.AddJoint(
        {.Kind = JointKindEnum::Relative, .ConnectsInPlace = false, .LinearOffset = {0, 3}}, cloud, &lamp);
    RunSteps(150);
    EXPECT_NEAR(Distance(targetJoint.AnchorPoint(), targetJoint.ConnectedAnchorPoint()), 0, 0.15f);
    EXPECT_NEAR(Distance(relativeJoint.AnchorPoint(), relativeJoint.ConnectedAnchorPoint()), 0, 0.1f);
    EXPECT_NEAR(cloud.Position().Y, 15, 0.2f);
}

}  // namespace
}  // namespace Engine
