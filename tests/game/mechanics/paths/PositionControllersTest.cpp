/*
 * Tests the controllers that move objects along a path: one turns back at the ends, the other
 * jumps from one end to the other. Movers are registered with their distance along the path, an
 * offset may shift them, and `Run` on the controller puts them in place at once. After that,
 * stepping the game loop moves them at the current value of the shared `Velocity`.
 */
#include "game/app/App.h"
#include "game/mechanics/paths/PositionControllers.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// A path that leads four cells to the right, with movers at 1 cell per second.
struct PositionControllersTest : testing::Test {
    App Game;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    // The controllers follow this property while they run, so a test can change speed and
    // direction midway.
    Property<float> Velocity{1};
    Paths::Curve Path{std::vector<Vector2>{{0, 0}, {4, 0}}};

    TransformMover& Add() { return Scene.AddChild("Mover").Add<TransformMover>(); }
    // The 0.001 absorbs rounding errors in `time`, so that `Run(0.2)` makes 10 steps.
    void Run(double seconds) {
        // Each frame is slightly longer than a fixed step, so it always includes one.
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.0200001);
    }
    // Relative to the path's origin, which the tests put at x = 10.
    static float X(const Mover& mover) { return mover.Object().Position().X - 10; }
};

}  // namespace

TEST_F(PositionControllersTest, PingPongMoversKeepTheirDistances) {
    PingPongPositionController controller(Path, Velocity, {10, 5});
    Mover *one = &Add(), *two = &Add(), *three = &Add();
    controller.RegisterMover(*one, 0);
    controller.RegisterMover(*two, 1.3f);
    controller.RegisterMover(*three, 2.7f);
    controller.Run();
    EXPECT_EQ(one->Object().Position(), Vector3(10, 5));
    // A mover may join while the controller runs. The distances of the others must not change.
    controller.RegisterMover(Add(), 0);
    Run(1);
    EXPECT_NEAR(X(*three), 3.7f, 0.01f);
    // When the third mover reaches the end, all of them turn back.
    Run(1);
    // The third mover covers 1.3 cells to the end at 4, then 0.7 back. The first goes from 0 to
    // 1.3 and back to 0.6.
    EXPECT_NEAR(X(*three), 3.3f, 0.01f);
    EXPECT_NEAR(X(*one), 0.6f, 0.01f);
    // A negative velocity reverses the current direction. The movers were on their way back, so
    // they now go forward: 0.6 + 0.2 * 2 = 1.
    Velocity.Set(-2);
    Run(0.2);
    EXPECT_NEAR(X(*one), 1, 0.01f);
    Velocity.Set(1);
    // The group has 1.3 cells of room, so it turns about 460 times. Errors made at the turns would
    // add up and show in the distances.
    Run(600);
    EXPECT_NEAR(X(*two) - X(*one), 1.3f, 0.01f);
    EXPECT_NEAR(X(*three) - X(*one), 2.7f, 0.01f);
}

TEST_F(PositionControllersTest, SingleDirMoversJumpBetweenTheEndsUntilReset) {
    SingleDirPositionController controller(Path, Velocity, {10, 0});
    Mover& mover = Add();
    controller.RegisterMover(mover, 0);
    // One cell before the start is one cell before the end: -1 + 4 = 3.
    controller.SetOffset(-1);
    controller.Run();
    EXPECT_NEAR(X(mover), 3, 0.001f);
    Run(2);
    // 3 + 2 = 5 is one past the end, which wraps to 1. Going back two cells from there wraps to 3
    // again.
    EXPECT_NEAR(X(mover), 1, 0.01f);
    Velocity.Set(-1);
    Run(2);
    EXPECT_NEAR(X(mover), 3, 0.01f);
    controller.Reset();
    // After the reset the mover stays where it is, although the velocity is still -1.
    Run(1);
    EXPECT_NEAR(X(mover), 3, 0.01f);
}

TEST_F(PositionControllersTest, PingPongOffsetsAreReflectedAtTheEnds) {
    // There and back is 8 cells. From 0, an offset of 9 is one full round plus 1. From 1, an
    // offset of -3 gives -2, which is reflected to 2.
    for (auto [start, offset, end] :
         {std::tuple(0.0f, 3.0f, 3.0f), {0, 5, 3}, {0, 9, 1}, {1, -3, 2}, {1, -10, 1}, {4, 1, 3}}) {
        PingPongPositionController controller(Path, Velocity, {10, 0});
        Mover& mover = Add();
        controller.RegisterMover(mover, start);
        controller.SetOffset(offset);
        controller.Run();
        EXPECT_NEAR(X(mover), end, 0.001f) << start << " and " << offset;
    }
}

TEST_F(PositionControllersTest, PathsWithoutLengthAndDestroyedMoversDoNoHarm) {
    for (bool isSingleDir : {false, true}) {
        std::unique_ptr<PositionController> controller;
        // Both points are the same, so the length is 0. Dividing by it would give a position that
        // is not a number, and the check for 2 would fail.
        const Paths::Curve path(std::vector<Vector2>{{2, 0}, {2, 0}});
        if (isSingleDir)
            controller = std::make_unique<SingleDirPositionController>(path, Velocity, Vector3(10, 0));
        else
            controller = std::make_unique<PingPongPositionController>(path, Velocity, Vector3(10, 0));
        Mover& mover = Add();
        controller->RegisterMover(mover, 0);
        controller->SetOffset(1);
        controller->Run();
        Run(0.1);
        EXPECT_EQ(X(mover), 2);
        // The controller ignores a mover that has been destroyed.
        mover.Object().DestroyNow();
        Run(0.1);
    }
}
