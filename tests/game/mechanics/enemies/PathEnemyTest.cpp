/*
 * Sends flying radishes along paths given as stored parameters, and checks their position, their
 * look direction and the state of their animator at chosen times. `AddRadish` turns the path,
 * delay and offset into text parameters and leaves the rest to the ground fixture. As the speed is
 * 1 cell per second, seconds of flight equal cells along the path.
 */
#include "GroundFixture.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/mechanics/enemies/BotMarkers.h"
#include "game/mechanics/enemies/PathEnemyMechanicsObject.h"

using namespace Quarro;

namespace {

struct PathEnemyTest : GroundFixture {
    // Adds a radish at (0, 5), which flies at 1 cell per second. `delay` and `offset` are in seconds.
    PathEnemyMechanicsObject& AddRadish(std::vector<Vector2> path, const char* delay = "0",
                                        const char* offset = "0") {
        StoredParameters parameters;
        parameters.Add("Path", CurveObjectParameter::Serialize(Paths::Curve(std::move(path))));
        parameters.Add("Start Delay", delay);
        parameters.Add("Time Offset", offset);
        return Add<PathEnemyMechanicsObject>("PathEnemy", {.GridPosition = {0, 5}, .Parameters = parameters});
    }
    static Vector2 PositionOf(const PathEnemyMechanicsObject& radish) {
        return radish.PathFollower->Object().Position().XY();
    }
    static bool LooksRight(const PathEnemyMechanicsObject& radish) {
        // Unmirrored, the radish looks left, so a negative scale means right.
        return radish.Animator->Object().LocalScale().X < 0;
    }
};

}  // namespace

TEST_F(PathEnemyTest, FliesToAndFroOrRoundAndRound) {
    // The offset of -1 makes `loopRadish` start at (0, 6), one cell before the end of its path.
    PathEnemyMechanicsObject &lineRadish = AddRadish({{0, 0}, {3, 0}}, "2"),
                             &loopRadish = AddRadish({{0, 0}, {1, 0}, {1, 1}, {0, 1}, {0, 0}}, "0", "-1");
    Run(1.9);
    // The delay of 2 seconds isn't over yet.
    EXPECT_EQ(PositionOf(lineRadish), Vector2(0, 5));
    EXPECT_FALSE(LooksRight(lineRadish));
    // One cell before the end of a path of 4 cells is 3. After 1.9 seconds that makes 4.9, which
    // wraps round to 0.9 on the first side.
    EXPECT_LT(Distance(PositionOf(loopRadish), {0.9f, 5}), 0.05f);
    EXPECT_TRUE(LooksRight(loopRadish));
    Run(2.1);
    EXPECT_NEAR(PositionOf(lineRadish).X, 2, 0.05f);
    EXPECT_TRUE(LooksRight(lineRadish));
    Run(2);
    // Of the 6 seconds, 2 were the delay. In the other 4 he flew 3 cells out and 1 back, so he is
    // at 2 again but looks left.
    EXPECT_NEAR(PositionOf(lineRadish).X, 2, 0.05f);
    EXPECT_FALSE(LooksRight(lineRadish));
    // The path from 0 to 3 touches the cells 0, 1, 2 and 3.
    EXPECT_EQ(lineRadish.Cells().Value().size(), 4u);
}

TEST_F(PathEnemyTest, RemembersTargetsForFiveSeconds) {
    static const AnimatorKey isTargetVisible("IsTargetVisible");
    // Both points are the same, so the radish stays in place and only the view of the target
    // changes.
    PathEnemyMechanicsObject& radish = AddRadish({{0, 0}, {0, 0}});
    auto isAlert = [&] { return radish.Animator->Get(isTargetVisible) > 0; };
    SceneObject& wall = AddTile(-1, 5);
    SceneObject& target = AddTile(-2, 5);
    target.Add<EnemyTarget>();
    Run(2);
    EXPECT_FALSE(isAlert());
    wall.DestroyNow();
    EXPECT_TRUE(RunUntil(isAlert, 3));
    target.DestroyNow();
    // Together with the 0.4 seconds below, this brackets the limit: still alert after 4.8 seconds,
    // no longer after 5.2.
    Run(4.8);
    EXPECT_TRUE(isAlert());
    Run(0.4);
    EXPECT_FALSE(isAlert());
}

TEST_F(PathEnemyTest, StopsWhereItIsHit) {
    PathEnemyMechanicsObject& radish = AddRadish({{0, 0}, {9, 0}});
    Run(1);
    radish.BouncingPlatform->OnBounce.Next(nullptr);
    // Taken before another frame runs, so the exact comparison below shows that he stopped at
    // once. His path of 9 cells had plenty left.
    const Vector2 position = PositionOf(radish);
    Run(1);
    EXPECT_EQ(KillCount, 1);
    EXPECT_EQ(PositionOf(radish), position);
    EXPECT_FALSE(radish.DamageZones[0]->IsEnabled());
}
