/*
 * Places boxes, carts, dynamite, trampolines and a ball into a tiny scene of two tiles and a
 * floor, and checks when they fall, explode, roll or bounce. `Add` configures an object, links it
 * to the tiles and starts it. The tests then change the stages of the tiles or move the bodies,
 * and let `Run` step the loop. Subscriptions from the fixture's constructor record falls, drops
 * and explosions, which the tests check along with the final positions.
 */
#include "engine/data/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/items/mechanics/BoxMechanicsItems.h"
#include "game/content/tiles/CTile.h"
#include "game/level/bodies/BouncingBody.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/boxes/BuriedObjects.h"
#include "game/mechanics/boxes/MovableObjects.h"
#include "game/mechanics/boxes/Trampoline.h"

#include <set>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// The game's own boxes, placed in `OwnTile`, above `TileBelow`. Neither tile has a collider. The floor is on
// layer 8 ("World"), with its top at -3.5.
struct BoxesTest : testing::Test {
    Assets Content{"assets"};
    App Game;
    Container Services;
    MechanicsContextModel Context;
    Disposables Subscriptions;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    Held<CTile> OwnTile = MakeEarth();
    Held<CTile> TileBelow = MakeEarth();
    std::vector<float> FallHeights;
    // Counts `DropFromTileEvent`, which comes when a box leaves a tile that is still whole. If its
    // own tile is dug out, it falls without this event.
    int Drops = 0;
    int Explosions = 0;

    BoxesTest() {
        Services.Bind<MechanicsContextModel>().To(Context);
        SceneObject& floor = Scene.AddChild("Floor");
        floor.SetLayer(8);
        floor.SetPosition({0, -4});
        floor.Add<BoxCollider>().SetSize({20, 1});
        Context.ObserveEvents<FallEvent>()
            .Subscribe([this](const auto& event) { FallHeights.push_back(event->Height); })
            .AddTo(Subscriptions);
        Context.ObserveEvents<DropFromTileEvent>().Subscribe([this] { ++Drops; }).AddTo(Subscriptions);
        Context.ObserveEvents<ExplosionEvent>().Subscribe([this] { ++Explosions; }).AddTo(Subscriptions);
    }
    static Held<CTile> MakeEarth() {
        auto tile = MakeHeld<CTile>();
        tile->State.Set({TileStageEnum::Normal, TileTypeEnum::DefaultDiggable});
        return tile;
    }
    static void SetStage(CTile& tile, TileStageEnum stage) {
        tile.State.Set(tile.State.Value().WithStage(stage));
    }
    template <class Item, class Object = MechanicsSceneObject>
    Object& Add(const char* name) {
        auto item = Assets::Current().Load<MechanicsItem>("items/mechanics/" + std::string(name));
        auto objectTemplate = Assets::Current().Load<Template>("objects/boxes/" + std::string(name));
        auto& object = objectTemplate->Instantiate(Scene, Services).template Need<Object>();
        object.Configure(std::dynamic_pointer_cast<const MechanicsItem>(item), {},
                         std::make_shared<MechanicsVisualItem>());
        // Heights below 0 belong to `TileBelow`. Everything else is `OwnTile`, so {1, 0} and {0,
        // 1} give the same tile as {0, 0}.
        auto getTile = [this](Vector2 cell) -> CTile& { return cell.Y < 0 ? *TileBelow : *OwnTile; };
        object.ProcessNeighbours(getTile);
        object.LinkToTiles(getTile);
        object.StartSimulation();
        return object;
    }
    // Each frame is slightly longer than a fixed step of 0.02 seconds. Otherwise, rounding could leave a
    // frame without a step.
    void Run(double seconds) {
        // The margin absorbs rounding errors in `time`. `Run(0.04)` makes steps at 0 and 0.02 and
        // stops, with no chance of a third.
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.0200001);
    }
};

}  // namespace

TEST_F(BoxesTest, BuriedBoxFallsAWhileAfterTheTileBelowIsDug) {
    OwnTile->Destroy.Subscribe([this] { SetStage(*OwnTile, TileStageEnum::Digged); }).AddTo(Subscriptions);
    auto& box = Add<StaticBoxMechanicsItem, StaticBoxMechanicsObject>("Box");
    // A buried box blocks the digging of its tile and keeps its body inactive. Both end with the
    // drop.
    EXPECT_EQ(OwnTile->DigBlockers.Value(), 1);
    Run(0.5);
    EXPECT_FALSE(box.ActiveBody->Object().IsActive());
    SetStage(*TileBelow, TileStageEnum::Digging);
    SetStage(*TileBelow, TileStageEnum::Digged);
    // The box still waits after 1 second, but has dropped and landed within 3.
    Run(1);
    EXPECT_EQ(Drops, 0);
    Run(2);
    EXPECT_EQ(Drops, 1);
    EXPECT_EQ(OwnTile->DigBlockers.Value(), 0);
    // The floor's top is at -3.5 and the box is one cell high, so it rests at -3, which is 3 below
    // its start.
    EXPECT_NEAR(box.ActiveBody->Position().Y, -3, 0.05f);
    ASSERT_EQ(FallHeights.size(), 1u);
    EXPECT_NEAR(FallHeights[0], 3, 0.2f);
}

TEST_F(BoxesTest, PushedBoxesFallIntoHolesAtAnySpeed) {
    // Add two blocks with a gap of one cell between them. Their tops are at -2.5.
    for (float x : {-1.5f, 1.5f}) {
        // The blocks cover -2.5 to -0.5 and 0.5 to 2.5, which leaves the cell around 0 open.
        SceneObject& block = Scene.AddChild("Block");
        block.SetLayer(8);
        block.SetPosition({x, -3});
        block.Add<BoxCollider>().SetSize({2, 1});
    }
    SetStage(*OwnTile, TileStageEnum::Digged);
    for (const char* name : {"Box", "Dynamite", "Trampoline"}) {
        for (float speed = 1; speed < 3.3f; speed += 0.1f) {
            auto& box = Add<StaticBoxMechanicsItem, StaticBoxMechanicsObject>(name);
            Run(0.04);
            box.ActiveBody->Object().SetPosition({1, -2});
            Run(0.2);
            // From 1 to -0.1 takes 55 steps at the lowest speed of 1, as each step covers 0.02.
            // The limit of 60 ends the push if the box is already stuck in the hole.
            for (int step = 0; step < 60 && box.ActiveBody->Position().X > -0.1f; ++step) {
                // Keeps the vertical speed, or each push would stop the fall.
                box.ActiveBody->SetVelocity({-speed, box.ActiveBody->Velocity().Y});
                Run(0.02);
            }
            Run(0.5);
            EXPECT_NEAR(box.ActiveBody->Position().Y, -3, 0.1f) << name << " at " << speed;
            // Otherwise the next box would land on this one.
            box.Object().DestroyNow();
        }
    }
}

TEST_F(BoxesTest, BallInAnUndiggableTileFallsOnlyWhenThatTileBreaks) {
    OwnTile->State.Set({TileStageEnum::Normal, TileTypeEnum::DefaultDestructible});
    SetStage(*TileBelow, TileStageEnum::Digged);
    auto& ball = Add<BallMechanicsItem, BallMechanicsObject>("Ball");
    Run(3);
    EXPECT_EQ(Drops, 0);
    SetStage(*OwnTile, TileStageEnum::Digged);
    Run(2);
    EXPECT_EQ(Drops, 0);
    EXPECT_NEAR(ball.ActiveBody->Position().Y, -3, 0.1f);
}

TEST_F(BoxesTest, DiggingOutAShakingBoxDropsItAtOnce) {
    auto& box = Add<StaticBoxMechanicsItem, StaticBoxMechanicsObject>("Box");
    SetStage(*TileBelow, TileStageEnum::Digged);
    // Too short for the drop, which takes more than 1 second in the first test.
    Run(0.5);
    SetStage(*OwnTile, TileStageEnum::Digged);
    Run(2);
    EXPECT_EQ(Drops, 0);
    EXPECT_NEAR(box.ActiveBody->Position().Y, -3, 0.05f);
}

TEST_F(BoxesTest, ExplosionsReachBuriedDynamite) {
    auto& buried = Add<StaticDynamiteMechanicsItem, StaticDynamiteMechanicsObject>("Dynamite");
    auto& cart = Add<MovableDynamiteMechanicsItem, MovableDynamiteMechanicsObject>("DynamiteCart");
    cart.Object().SetPosition({1, 0});
    Run(0.04);
    EXPECT_FALSE(buried.ActiveBody->Object().IsActive());
    // Only the cart is killed. The second explosion must come from the dynamite buried one cell
    // beside it.
    Held<CHealth>(CHealth::TryGet(cart.Object()))->KillImmediate.Execute();
    Run(1);
    EXPECT_EQ(Explosions, 2);
}

TEST_F(BoxesTest, DynamiteSurvivesAShortFallAndExplodesAfterALongOne) {
    // On the floor, the cart stands at -3. So it falls 1 cell the first time and 4 cells the
    // second. `Explosions` isn't reset between the rounds, but the first adds nothing to it.
    for (auto [y, explosions] : {std::pair(-2.f, 0), std::pair(1.f, 1)}) {
        auto& dynamite = Add<MovableDynamiteMechanicsItem, MovableDynamiteMechanicsObject>("DynamiteCart");
        dynamite.Object().SetPosition({0, y});
        Run(2);
        EXPECT_EQ(Explosions, explosions) << "from " << y;
        EXPECT_EQ(dynamite.ActiveBody->Object().IsActive(), explosions == 0);
        dynamite.Object().DestroyNow();
    }
}

TEST_F(BoxesTest, CartsEmptyTheirCellAndRollWhenPushed) {
    int emptiedTiles = 0;
    // Must come before `Add`, which already sends the command.
    OwnTile->MakeEmptyCommand.Subscribe([&] { ++emptiedTiles; }).AddTo(Subscriptions);
    auto& cart = Add<MovableBlockMechanicsItem, MovableBlockMechanicsObject>("Cart");
    EXPECT_EQ(emptiedTiles, 1);
    cart.Object().SetPosition({0, -3});
    Run(0.5);
    float startX = cart.ActiveBody->Position().X;
    cart.ActiveBody->SetVelocity({2, 0});
    Run(0.5);
    // At a constant speed of 2, the cart would cover 1 cell in half a second. The limit of 0.6
    // leaves room for friction.
    EXPECT_GT(cart.ActiveBody->Position().X, startX + 0.6f);
    EXPECT_NEAR(cart.ActiveBody->Position().Y, -3, 0.06f);
}

TEST_F(BoxesTest, TrampolineAnimatesItsBounceAndSwaysAtRest) {
    static const AnimatorKey bounce("Bounce"), sway("Sway");
    auto& cart = Add<MovableBlockMechanicsItem, MovableBlockMechanicsObject>("TrampolineCart");
    cart.Object().SetPosition({0, -3});
    // Nothing in this test answers the cart's `MakeEmptyCommand`, so their common tile stays earth
    // and this trampoline stays buried.
    auto& buried = Add<StaticBoxMechanicsItem, StaticBoxMechanicsObject>("Trampoline");
    int buriedSways = 0;
    // Returns the states that the cart's trampoline goes through in this time.
    auto statesWithin = [&](double seconds) {
        std::set<AnimatorKey> states;
        for (double time = 0; time < seconds; time += 0.1) {
            Run(0.1);
            states.insert(cart.Object().Need<Trampoline>().Animator->State());
            buriedSways += buried.Object().Need<Trampoline>().Animator->Get(AnimatorKey("Idle")) > 0;
        }
        return states;
    };
    // A trampoline at rest sways about every 10 seconds (`Trampoline::IdlePeriod`), unless it is buried.
    EXPECT_TRUE(statesWithin(12).contains(sway));
    EXPECT_EQ(buriedSways, 0);
    SceneObject& jumper = Scene.AddChild("Jumper");
    jumper.SetPosition({0, -1.5f});
    jumper.Add<Rigidbody>();
    jumper.Add<BoxCollider>().SetSize({0.4f, 0.4f});
    jumper.Add<BouncingBody>();
    EXPECT_TRUE(statesWithin(1).contains(bounce));
    // With the jumper gone, the trampoline can come to rest. It doesn't sway in the next 7
    // seconds, but does before 12 have passed.
    jumper.DestroyNow();
    EXPECT_FALSE(statesWithin(7).contains(sway));
    EXPECT_TRUE(statesWithin(5).contains(sway));
}
