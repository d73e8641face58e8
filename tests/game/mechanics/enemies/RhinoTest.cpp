/*
 * Puts a rhino in a walled pen and checks his cycle: he sleeps, sees a target, scrapes the ground,
 * runs until he hits something, and sleeps again. Tests steer him only by adding and removing
 * targets and tiles. Wall hits and kills are counted from events of the shared context, and
 * `RunUntil` allows for runs whose exact length doesn't matter.
 */
#include "GroundFixture.h"
#include "engine/animation/ParticleSystem.h"
#include "game/content/tiles/CTile.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/enemies/BotMarkers.h"
#include "game/mechanics/enemies/rhino/RhinoMechanicsObject.h"
#include "game/mechanics/enemies/walker/WalkerMechanicsObject.h"

using namespace Quarro;

struct RhinoTest : GroundFixture {
    int HitCount = 0;

    RhinoTest() {
        // The pen's floor has its top at 0.5, and the tiles at 0 and 12 leave him the space from
        // 0.5 to 11.5.
        AddRow(0, 12, 0);
        AddTile(0, 1);
        AddTile(12, 1);
        Context.ObserveEvents<WallHitEvent>().Subscribe([this] { ++HitCount; }).AddTo(Owner);
    }
    RhinoMechanicsObject& AddRhino(float x) {
        return Add<RhinoMechanicsObject>("Rhino", {.GridPosition = {x, 1}});
    }
    // Adds somebody for the rhino to run at.
    SceneObject& AddTarget(float x) {
        SceneObject& target = Scene.AddChild("Target");
        target.SetPosition({x, 1});
        target.SetLayer(11);
        target.Add<BoxCollider>().SetSize({0.5f, 0.8f});
        target.Add<EnemyTarget>();
        return target;
    }
    static float X(RhinoMechanicsObject& rhino) { return rhino.Rigidbody->Position().X; }
};

TEST_F(RhinoTest, RunsAtTargetsAndSleepsWhereHeHitsAWall) {
    RhinoMechanicsObject& rhino = AddRhino(4);
    Run(2);
    EXPECT_NEAR(X(rhino), 4, 0.01f);
    SceneObject& target = AddTarget(10);
    // He scrapes the ground before he runs.
    Run(0.5);
    EXPECT_NEAR(X(rhino), 4, 0.01f);
    EXPECT_GT(rhino.Animator->Object().Find("Scrapes")->Need<ParticleSystem>().Count(), 0);
    Run(1);
    EXPECT_GT(X(rhino), 5);
    // Once he runs, he no longer needs a target: he goes on until he hits the wall.
    target.DestroyNow();
    EXPECT_TRUE(RunUntil([&] { return X(rhino) > 11; }, 5));
    Run(1);
    EXPECT_EQ(HitCount, 1);
    // Taken a second after the hit, when any rebound is over.
    const float sleepingX = X(rhino);
    Run(3);
    EXPECT_NEAR(X(rhino), sleepingX, 0.01f);
    AddTarget(4);
    EXPECT_TRUE(RunUntil([&] { return X(rhino) < 6; }, 6));
}

TEST_F(RhinoTest, SeesNobodyThroughWalls) {
    RhinoMechanicsObject& rhino = AddRhino(4);
    // This tile stands between the rhino at 4 and the target at 8.
    AddTile(6, 1);
    AddTarget(8);
    Run(3);
    EXPECT_NEAR(X(rhino), 4, 0.01f);
}

TEST_F(RhinoTest, BreaksTilesInHisWayButNotInHisSleep) {
    RhinoMechanicsObject& rhino = AddRhino(4);
    SceneObject& earth = AddTile(7, 1);
    Held<CTile> tile = CTile::GetOrCreate(earth);
    tile->State.Set({TileStageEnum::Normal, TileTypeEnum::DefaultDiggable, {7, 1}});
    int destroyedCount = 0;
    // The test only counts these events. The tile's box stays where it is, so it can be used again
    // below.
    tile->Destroy.Subscribe([&] { ++destroyedCount; }).AddTo(Owner);
    SceneObject& target = AddTarget(6);
    Run(1.3);
    // By now he is running, and with the target gone the next thing in his way is the tile.
    target.DestroyNow();
    EXPECT_TRUE(RunUntil([&] { return destroyedCount == 1; }, 4));
    EXPECT_LT(X(rhino), 6.2f);
    // He breaks nothing in his sleep.
    earth.SetPosition({9, 1});
    Run(1.5);
    // Back at its old place beside him, the tile would be counted a second time if he still broke
    // things.
    earth.SetPosition({7, 1});
    Run(1);
    EXPECT_EQ(destroyedCount, 1);
}

TEST_F(RhinoTest, SoonSleepsAgainIfBumpedBesideAWall) {
    RhinoMechanicsObject& rhino = AddRhino(11);
    Run(0.1);
    SceneObject& pebble = Scene.AddChild("Pebble");
    // The pebble spans 11.44 to 11.46, just short of the wall's side at 11.5, so he touches it
    // without having to run.
    pebble.SetPosition({11.45f, 1.2f});
    pebble.Add<BoxCollider>().SetSize({0.02f, 0.02f});
    EXPECT_TRUE(RunUntil([&] { return HitCount > 0; }, 0.2));
    pebble.DestroyNow();
    // The pebble was the first hit. It wakes the rhino, and he runs straight into the wall beside him: the
    // second hit.
    EXPECT_TRUE(RunUntil([&] { return HitCount == 2; }, 2));
    // Were he to wake himself with each hit, the count would go on rising here.
    Run(2);
    EXPECT_EQ(HitCount, 2);
    EXPECT_NEAR(rhino.Animator->Get(AnimatorKey("State")), 0, 0.01f);
}

TEST_F(RhinoTest, TramplesOtherEnemies) {
    AddRhino(2);
    // The walker starts between the rhino and the target, so the run leads through him.
    Add<WalkerMechanicsObject>("Walker", {.GridPosition = {6, 1}});
    AddTarget(10);
    EXPECT_TRUE(RunUntil([&] { return KillCount == 1; }, 6));
}
