/*
 * Lets walkers patrol rows of tiles and checks where they turn, how they fall and how they die.
 * Most tests shape the ground, add a walker and follow the position of his body, which is at his
 * feet. Deaths are triggered through his health or by something landing on him, and counted by the
 * fixture. The last test uses only the motion model, without a scene.
 */
#include "GroundFixture.h"
#include "game/level/bodies/BouncingBody.h"
#include "game/mechanics/enemies/walker/WalkerMechanicsObject.h"

using namespace Quarro;

struct WalkerTest : GroundFixture {
    WalkerMechanicsObject& AddWalker(float x) {
        return Add<WalkerMechanicsObject>("Walker", {.GridPosition = {x, 1}});
    }
};

TEST_F(WalkerTest, TurnsOnlyAtTheEndsOfHisGround) {
    AddRow(0, 9, 0);
    AddTile(9, 1);
    WalkerMechanicsObject& walker = AddWalker(4);
    float minX = 9, maxX = 0, previousX = 4;
    int turnCount = 0;
    bool wasMovingRight = true;
    // Each `Run(0.02)` is one frame, so the walker is followed for 60 seconds.
    for (int i = 0; i < 3000; ++i) {
        Run(0.02);
        const float x = walker.Body->Position().X;
        // Steps of 0.01 or less are ignored, so that the slow moments around a turn can't count as
        // several turns.
        if (std::abs(x - previousX) > 0.01f && (x > previousX) != wasMovingRight) {
            wasMovingRight = !wasMovingRight;
            ++turnCount;
        }
        previousX = x;
        minX = std::min(minX, x);
        maxX = std::max(maxX, x);
    }
    EXPECT_GT(minX, -0.5f);
    // The row ends at -0.5 on the left, and the upper tile's side is at 8.5 on the right. He has
    // to come close to both without passing them.
    EXPECT_LT(minX, 0.8f);
    EXPECT_LT(maxX, 8.3f);
    EXPECT_GT(maxX, 7.5f);
    EXPECT_GT(turnCount, 8);
    EXPECT_LT(turnCount, 20);
    EXPECT_NEAR(walker.Body->Position().Y, 0.5f, 0.03f);
}

TEST_F(WalkerTest, StandsStillWithoutRoomAndDiesOnce) {
    AddRow(3, 5, 0);
    // Together with the tile at 5, this leaves him a gap of one cell, from 3.5 to 4.5.
    AddTile(3, 1);
    AddTile(5, 1);
    WalkerMechanicsObject& walker = AddWalker(4);
    Run(2);
    EXPECT_NEAR(walker.Body->Position().X, 4, 0.3f);
    Held<CHealth> health(CHealth::TryGet(walker.Body->Object()));
    health->ApplyDamage.Execute({DamageTypeEnum::Explosion, 1, 0, {}, {}});
    // Either call alone would kill him. The second must not report another death.
    health->KillImmediate.Execute();
    Run(0.5);
    EXPECT_EQ(KillCount, 1);
    EXPECT_FALSE(walker.Object().IsActive());
}

// In the editor, a box placed on a walker can kill him. He mustn't vanish before the level starts.
TEST_F(WalkerTest, DiesOnlyInPlay) {
    AddRow(3, 5, 0);
    WalkerMechanicsObject& walker = AddWalker(4);
    const Held<CMechanics> state(CMechanics::TryGet(walker.Object()));
    state->Simulating.Set(false);
    Held<CHealth>(CHealth::TryGet(walker.Body->Object()))->KillImmediate.Execute();
    Run(0.5);
    EXPECT_EQ(KillCount, 0);
    // The death wasn't lost while the simulation was off: it takes effect now, without another
    // call.
    state->Simulating.Set(true);
    Run(0.5);
    EXPECT_EQ(KillCount, 1);
}

TEST_F(WalkerTest, FallsWhenHisGroundIsGoneAndWalksOnBelow) {
    AddRow(0, 6, -3);
    SceneObject& ground = AddTile(3, 0);
    // The tiles beside him keep him on the island until it is destroyed.
    AddTile(2, 1);
    AddTile(4, 1);
    WalkerMechanicsObject& walker = AddWalker(3);
    Run(0.5);
    ground.DestroyNow();
    EXPECT_TRUE(RunUntil([&] { return walker.Body->Position().Y < -2.4f; }, 2));
    // Measured after the fall, so a change of more than 1 shows that he walks on the lower row.
    const float x = walker.Body->Position().X;
    EXPECT_TRUE(RunUntil([&] { return std::abs(walker.Body->Position().X - x) > 1; }, 2));
    EXPECT_NEAR(walker.Body->Position().Y, -2.5f, 0.03f);
}

TEST_F(WalkerTest, DoesNotGetStuckOnACorner) {
    AddRow(0, 9, -4);
    AddTile(3, 0);
    // The tile ends at 3.5, so his middle is already 0.23 past the edge while part of his body may
    // still rest on the corner.
    WalkerMechanicsObject& walker = AddWalker(3.73f);
    EXPECT_TRUE(RunUntil([&] { return walker.Body->Position().Y < -3.4f; }, 3));
}

TEST_F(WalkerTest, TurnsAtPathBlockers) {
    AddRow(0, 9, 0);
    // The marker spans 5.5 to 6.5. Unlike a spider, a walker turns back at the `Custom` type too.
    AddPathBlocker({6, 1}, BlockTypeEnum::Custom);
    WalkerMechanicsObject& walker = AddWalker(3);
    EXPECT_FALSE(RunUntil([&] { return walker.Body->Position().X > 5.5f; }, 10));
}

TEST_F(WalkerTest, BitesAnybodyHeMeetsButNobodyWhoLandsOnHim) {
    AddRow(0, 12, 0);
    // The walker at 10 has no room to walk.
    AddTile(9, 1);
    AddTile(11, 1);
    AddWalker(3);
    AddWalker(10);
    auto addDog = [&](Vector2 position) {
        SceneObject& dog = Scene.AddChild("Dog");
        dog.SetLayer(11);
        dog.SetPosition(Vector3(position));
        dog.Add<Rigidbody>().SetSettings({.Freeze = BodyFreezeEnum::Rotation});
        dog.Add<BoxCollider>().SetSize({0.5f, 0.8f});
        dog.Add<BouncingBody>();
        Held<CHealth> health = CHealth::GetOrCreate(dog);
        health->AddTo(Owner);
        // Only a bite can hurt the dogs, so the fall itself doesn't matter.
        health->DamageFilter.Set({{.Type = DamageTypeEnum::MeleeAttack}});
        return health;
    };
    // The first dog stands in the way of the free walker. The second drops onto the one who is
    // shut in, so he can't walk out from under it.
    Held<CHealth> healthBeside = addDog({6, 0.95f}), healthAbove = addDog({10, 3});
    EXPECT_TRUE(RunUntil([&] { return healthBeside->IsDead.Value(); }, 4));
    // The one kill is the walker who was landed on.
    EXPECT_EQ(KillCount, 1);
    EXPECT_FALSE(healthAbove->IsDead.Value());
}

TEST(BotIOModelTest, KeepsSlidingForAMomentAfterATurn) {
    BotIOModel model;
    model.TargetVelocity = 2;
    // Two seconds of updates bring the smoothed velocity practically to the target of 2.
    for (int i = 0; i < 100; ++i) model.UpdateSmoothedVelocity(0.3f, 0.02f);
    model.Turn();
    model.StepForward(0.1f);
    // The turn reverses only the target at first. The step still uses the old smoothed velocity: 2
    // * 0.1 = 0.2.
    EXPECT_NEAR(model.Position.X, 0.2f, 0.01f);
    for (int i = 0; i < 100; ++i) model.UpdateSmoothedVelocity(0.3f, 0.02f);
    model.StepForward(0.1f);
    // By now the smoothed velocity is about -2, so the same step leads back from 0.2 to 0.
    EXPECT_NEAR(model.Position.X, 0, 0.01f);
}
