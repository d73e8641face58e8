/*
 * Tests a spike that scans the space below it, waits briefly when it sees a target, falls and
 * breaks on whatever it hits. The fixture builds the spike and a short floor; the tests add
 * targets and run the game until the spike reaches the expected state.
 */
#include "game/mechanics/spikes/SpikeDropMechanicsObject.h"
#include "tests/game/mechanics/enemies/GroundFixture.h"

using namespace Quarro;

namespace {

// A spike at a height of 5, above a floor at 0.
struct DropSpikeTest : GroundFixture {
    using State = SpikeDropStateEnum;
    SpikeDropMechanicsObject& Spike;

    DropSpikeTest() : Spike(Add<SpikeDropMechanicsObject>("DropSpike", {.GridPosition = {0, 5}})) {
        AddRow(-1, 1, 0);
    }
    SceneObject& AddTarget(float x, float y) {
        SceneObject& target = AddTile(x, y);
        target.SetLayer(11);
        // Holds the health of the latest target only: a second call replaces it.
        TargetHealth = CHealth::GetOrCreate(target);
        TargetHealth->DamageFilter.Set({{.Type = DamageTypeEnum::SharpObstacle}});
        return target;
    }
    Held<CHealth> TargetHealth;
};

}  // namespace

TEST_F(DropSpikeTest, FallsOnAnybodyBelow) {
    Run(0.5);
    EXPECT_EQ(Spike.State.Value(), State::Scanning);
    AddTarget(0.4f, 1);
    Run(0.2);
    EXPECT_EQ(Spike.State.Value(), State::FallDelay);
    EXPECT_TRUE(RunUntil([&] { return Spike.State.Value() == State::Falling; }, 0.9));
    EXPECT_TRUE(RunUntil([&] { return Spike.State.Value() == State::Broken; }, 2));
    EXPECT_TRUE(TargetHealth->IsDead.Value());
    // The spike stops on top of the target, about one cell higher than when it hits the floor.
    EXPECT_NEAR(Spike.Body->Position().Y, 1.9f, 0.2f);
    EXPECT_FALSE(Spike.GraphicsBase->IsActive());
}

TEST_F(DropSpikeTest, FallsOnTheGroundIfTheTargetMovesOn) {
    SceneObject& target = AddTarget(0, 1);
    Run(0.3);
    // By now the spike has seen the target. It falls all the same, and the target, five cells
    // away, survives.
    target.SetPosition({5, 1});
    EXPECT_TRUE(RunUntil([&] { return Spike.State.Value() == State::Broken; }, 3));
    EXPECT_FALSE(TargetHealth->IsDead.Value());
    EXPECT_NEAR(Spike.Body->Position().Y, 0.85f, 0.15f);
}

TEST_F(DropSpikeTest, SeesNobodyBehindAWallOrOverAnAbyss) {
    AddTarget(0, 1);
    // The floor only spans x from -1 to 1, so there is none below this spike, though it does have
    // a target.
    auto& spikeOverAbyss = Add<SpikeDropMechanicsObject>("DropSpike", {.GridPosition = {9, 5}});
    AddTarget(9, 1);
    // Stands between the first spike, at 5, and its target, at 1.
    AddTile(0, 3);
    Run(1);
    EXPECT_EQ(Spike.State.Value(), State::Scanning);
    EXPECT_EQ(spikeOverAbyss.State.Value(), State::Scanning);
}
