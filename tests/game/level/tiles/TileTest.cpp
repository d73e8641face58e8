/*
 * Digs a single tile outside a level and follows its stages from Normal over Digging to Digged.
 * The tests drive the tile through its contract: Setup gives it a cell and a type, Dig, CancelDig
 * and Destroy act on it, and State tells what became of it. Setup may be called again on the same
 * tile, which is how reuse is tested.
 */
#include "engine/data/Assets.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/items/WorldItem.h"
#include "game/level/tiles/Tile.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// A tile of earth as in a level, with the garden's effects.
struct TileTest : testing::Test {
    Assets Content{"assets"};
    App Game;
    Container Services;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    std::shared_ptr<const WorldItem> World = Content.Load<WorldItem>("worlds/Garden");
    Tile* View = nullptr;
    Disposables LoadTask;

    TileTest() {
        WireAll(Scene, Services);
        // The coroutine takes what it needs as parameters and captures nothing, because the lambda
        // itself is gone once the constructor ends, while the loading may still go on.
        auto loadWorld = [](const WorldItem& world, Engine::World& scene) -> Task<> {
            co_await world.Load(scene);
        };
        LoadTask.Run(loadWorld(*World, Game.GetLoop().GetWorld()));
        View = &Content.Load<Template>("level/Tile")->Instantiate(Scene, Services).Need<Tile>();
        Setup({2, 3});
    }
    // Empties the scene while Services and World still exist. As members, they would be destroyed
    // before Game, and the tile would outlive them.
    ~TileTest() override { Game.GetLoop().GetWorld().StartEmptyScene("End"); }

    CTile& Contract() { return *View->Contract(); }
    TileStageEnum Stage() { return Contract().State.Value().Stage; }
    void Setup(Vector2Int cell) {
        Contract().Setup.Next({.World = World, .Type = TileTypeEnum::DefaultDiggable, .Cell = cell});
    }
    void Run(double seconds) {
        // The 0.001 absorbs rounding, so that 0.1 seconds are 5 steps and not 6.
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.02);
    }
};

constexpr DigParameters Dig{DirectionEnum::Right, 0.2f, 1};

}  // namespace

TEST_F(TileTest, DiggingHasStagesAndCanBeCancelledBeforeItStarts) {
    Contract().Dig.Execute(Dig);
    Run(0.1);
    EXPECT_EQ(Stage(), TileStageEnum::Normal);
    EXPECT_TRUE(Contract().CancelDig.Execute());
    // Long enough for a whole dig, so one that was cancelled in name only would show.
    Run(2);
    EXPECT_EQ(Stage(), TileStageEnum::Normal);

    Contract().Dig.Execute(Dig);
    Run(0.3);
    EXPECT_EQ(Stage(), TileStageEnum::Digging);
    // A breaking tile still blocks the way. Its collider goes when it is Digged, and from the
    // start of the breaking on, cancelling is refused.
    EXPECT_TRUE(View->Collider->IsEnabled());
    EXPECT_FALSE(Contract().CancelDig.Execute());
    Run(0.7);
    EXPECT_EQ(Stage(), TileStageEnum::Digged);
    EXPECT_FALSE(View->Collider->IsEnabled());
}

TEST_F(TileTest, DestroyingOrReusingATileEndsItsDig) {
    // The tile is destroyed, or used again elsewhere, during the delay before it breaks and while it breaks.
    for (float digSeconds : {0.1f, 0.3f}) {
        Setup({2, 3});
        Contract().Dig.Execute(Dig);
        Run(digSeconds);
        Contract().Destroy.ForceExecute();
        Run(0.2);
        EXPECT_EQ(Stage(), TileStageEnum::Digged);
        EXPECT_FALSE(Contract().CanCancelDig.Value());
        // Another second shows that nothing left over from the dig changes the destroyed tile.
        Run(1);
        EXPECT_EQ(Stage(), TileStageEnum::Digged);

        Setup({2, 3});
        Contract().Dig.Execute(Dig);
        Run(digSeconds);
        Setup({5, 5});
        // A dig is over within a second, so after two an old one would have broken the tile in its
        // new cell.
        Run(2);
        EXPECT_EQ(Contract().State.Value(),
                  (TileState{TileStageEnum::Normal, TileTypeEnum::DefaultDiggable, {5, 5}}));
    }
}
