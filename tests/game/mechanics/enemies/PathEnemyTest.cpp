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
        ParameterTexts parameters;
        parameters.Add("Path", CurveObjectParameter::Serialize(Paths::Curve(std::move(path))));
        parameters.Add("Start Delay", delay);
        parameters.Add("Time Offset", offset);
        return Add<PathEnemyMechanicsObject>("PathEnemy", {.GridPosition = {0, 5}, .Parameters = parameters});
    }
    static Vector2 PositionOf(const PathEnemyMechanicsObject& radish) {
        return radish.PathFollower->Object().Position().XY();
    }
    static bool LooksRight(const PathEnemyMechanicsObject& radish) {
        return radish.Animator->Object().LocalScale().X < 0;
    }
};

}  // namespace

TEST_F(PathEnemyTest, FliesToAndFroOrRoundAndRound) {
    // The offset of -1 makes the second radish start at (0, 6), one cell before the end of its path.
    PathEnemyMechanicsObject &line = AddRadish({{0, 0}, {3, 0}}, "2"),
                             &loop = AddRadish({{0, 0}, {1, 0}, {1, 1}, {0, 1}, {0, 0}}, "0", "-1");
    Run(1.9);
    EXPECT_EQ(PositionOf(line), Vector2(0, 5));
    EXPECT_FALSE(LooksRight(line));
    EXPECT_LT(Distance(PositionOf(loop), {0.9f, 5}), 0.05f);
    EXPECT_TRUE(LooksRight(loop));
    Run(2.1);
    EXPECT_NEAR(PositionOf(line).X, 2, 0.05f);
    EXPECT_TRUE(LooksRight(line));
    Run(2);
    EXPECT_NEAR(PositionOf(line).X, 2, 0.05f);
    EXPECT_FALSE(LooksRight(line));
    EXPECT_EQ(line.Cells().Value().size(), 4u);
}

TEST_F(PathEnemyTest, RemembersTargetsForFiveSeconds) {
    static const AnimatorKey isTargetVisible("IsTargetVisible");
    PathEnemyMechanicsObject& radish = AddRadish({{0, 0}, {0, 0}});
    auto sees = [&] { return radish.Animator->Get(isTargetVisible) > 0; };
    SceneObject& wall = AddTile(-1, 5);
    SceneObject& target = AddTile(-2, 5);
    target.Add<EnemyTarget>();
    Run(2);
    EXPECT_FALSE(sees());
    wall.DestroyNow();
    EXPECT_TRUE(RunUntil(sees, 3));
    target.DestroyNow();
    Run(4.8);
    EXPECT_TRUE(sees());
    Run(0.4);
    EXPECT_FALSE(sees());
}

TEST_F(PathEnemyTest, StopsWhereItIsHit) {
    PathEnemyMechanicsObject& radish = AddRadish({{0, 0}, {9, 0}});
    Run(1);
    radish.BouncingPlatform->OnBounce.Next(nullptr);
    const Vector2 position = PositionOf(radish);
    Run(1);
    EXPECT_EQ(KillCount, 1);
    EXPECT_EQ(PositionOf(radish), position);
    EXPECT_FALSE(radish.DamageZones[0]->IsEnabled());
}
