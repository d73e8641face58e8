/*
 * Puts boxes and a player character on a row of conveyor tiles, steps the game loop, and checks
 * where they are and how fast they move. The fixture builds each tile with the same sequence of
 * calls. Tests then change the shared item, the box or the character's look direction, and run on.
 * A box that comes in moving is carried on in its direction, while the character is carried where
 * he looks. Some tests also destroy tiles through their contracts, to see what the conveyor leaves
 * behind.
 */
#include "engine/physics/BoxCollider.h"
#include "game/app/App.h"
#include "game/content/items/mechanics/GroundMechanicsItems.h"
#include "game/content/tiles/CTile.h"
#include "game/level/bodies/ManualPhysicsBody.h"
#include "game/level/bodies/PushableBody.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/conveyors/ConveyorBuilder.h"
#include "game/mechanics/conveyors/ConveyorTileMechanicsObject.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// A conveyor ten cells long whose top is at 0.5. It moves at the default speed, 3 cells per second.
struct ConveyorTest : testing::Test {
    App Game;
    Container Services;
    MechanicsContextModel Context;
    ConveyorBuilder Builder;
    Disposables Owner;
    // Every tile is configured with this same item, so a test can still change `DecelerationTime`
    // or `AffectsCharacters` after the constructor has built the row.
    std::shared_ptr<ConveyorTileMechanicsItem> Item = std::make_shared<ConveyorTileMechanicsItem>();
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    std::vector<ConveyorTileMechanicsObject*> Belt;
    Held<PlayerContext> Pelko;

    ConveyorTest() {
        Services.Bind<MechanicsContextModel>().To(Context);
        Services.Bind<ConveyorBuilder>().To(Builder);
        for (int x = 0; x < 10; ++x) Belt.push_back(&AddTile(x));
    }
    // Replaces the scene while `Context`, `Builder` and `Services` still exist. `Game` is the
    // first member and so is destroyed last, and its tiles would otherwise outlive what they were
    // given.
    ~ConveyorTest() override { Game.GetLoop().GetWorld().StartEmptyScene("End"); }
    ConveyorTileMechanicsObject& AddTile(int x, int y = 0) {
        auto tileObject = std::make_unique<SceneObject>("Belt");
        auto& collider = tileObject->Add<BoxCollider>();
        auto& tile = tileObject->Add<MechanicsTile>();
        tile.Colliders = {collider};
        tile.Type = TileTypeEnum::CustomDestructible;
        auto& object = tileObject->Add<ConveyorTileMechanicsObject>();
        object.Tile = tile;
        Scene.Adopt(std::move(tileObject), Services);
        object.Configure(Item, {.GridPosition = {static_cast<float>(x), static_cast<float>(y)}},
                         std::make_shared<MechanicsVisualItem>());
        // The lookup answers every position with the empty tile, so the tiles don't learn of each
        // other here.
        object.ProcessNeighbours([](Vector2) -> CTile& { return CTile::Empty(); });
        object.StartSimulation();
        return object;
    }
    Rigidbody& AddBox(float x) {
        SceneObject& box = Scene.AddChild("Box");
        // The bottom of a box one cell high is at 0.51 here, so it first drops 0.01 onto the
        // conveyor.
        box.SetPosition({x, 1.01f});
        auto& body = box.Add<Rigidbody>();
        // The drag of 0.5 is what has to come back after the ride. Without rotation or friction,
        // contact with the tiles neither tips nor brakes the box.
        body.SetSettings({.Drag = 0.5f, .Freeze = BodyFreezeEnum::Rotation});
        box.Add<BoxCollider>().SetSettings({.Friction = 0});
        return body;
    }
    Rigidbody& AddPelko(float x) {
        Rigidbody& pelkoBody = AddBox(x);
        SceneObject& object = pelkoBody.Object();
        object.Add<ManualPhysicsBody>();
        Held<CPhysicsBody> body(CPhysicsBody::TryGet(object));
        body->ManualVelocityControl.Set({true, false});
        Held<CCharacter> character = CCharacter::GetOrCreate(object);
        character->AddTo(Owner);
        Pelko = MakeHeld<PlayerContext>(CHealth::GetOrCreate(object), CInteractiveAgent::GetOrCreate(object));
        character->Configure(Pelko,
                             MakeHeld<PhysicsContext>(std::vector<Ref<Collider>>(), body,
                                                      Held<CPushReceiver>(CPushReceiver::TryGet(object))));
        return pelkoBody;
    }
    // The 0.001 keeps a rounding error in `time` from adding a frame: `Run(0.04)` makes frames at
    // 0 and 0.02, and stops before 0.04.
    void Run(double seconds) {
        // Each frame is slightly longer than a fixed step, so it always includes one.
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.0200001);
    }
};

}  // namespace

TEST_F(ConveyorTest, CarriesMovingObjectsAcrossItsTiles) {
    Rigidbody& box = AddBox(9);
    box.Object().Add<PushableBody>();
    // This slow push to the left decides the direction, so the velocity settles at -3 and not at
    // 3.
    box.SetVelocity({-1, 0});
    Run(1.5);
    EXPECT_NEAR(box.Velocity().X, -3, 0.05f);
    EXPECT_EQ(box.Settings().Drag, 0);
    Run(2.5);
    // Tile 0 ends at -0.5. Past that, the box must have its own drag again.
    EXPECT_LT(box.Position().X, -0.5f);
    EXPECT_EQ(box.Settings().Drag, 0.5f);
}

TEST_F(ConveyorTest, MovesRestingObjectsOnlyWhenTheyArrive) {
    Rigidbody& box = AddBox(5);
    box.Object().Add<PushableBody>();
    SceneObject& wall = Scene.AddChild("Wall");
    // The wall's left side is at 7.5, so a box that reaches half a cell to each side stops at 7.
    wall.SetPosition({8, 1.1f});
    wall.Add<BoxCollider>();
    Run(2);
    EXPECT_NEAR(box.Position().X, 7, 0.05f);
    wall.DestroyNow();
    Run(1);
    EXPECT_NEAR(box.Position().X, 7, 0.05f);
    // Putting the box elsewhere on the same conveyor doesn't count as an arrival.
    box.Object().SetPosition({3, 1.01f});
    Run(1);
    EXPECT_NEAR(box.Position().X, 3, 0.05f);
    // Putting it on a different conveyor does count.
    for (int x = 5; x < 10; ++x) AddTile(x, 3);
    // The upper conveyor's top is at 3.5, and the bottom of the box at 3.51.
    box.Object().SetPosition({6, 4.01f});
    Run(1);
    EXPECT_GT(box.Position().X, 6.5f);
}

TEST_F(ConveyorTest, CarriesPelkoWhereHeLooksUntilItIsDestroyed) {
    Rigidbody& pelkoBody = AddPelko(5);
    Held<CPhysicsBody> body(CPhysicsBody::TryGet(pelkoBody.Object()));
    Held<CCharacter> character(CCharacter::TryGet(pelkoBody.Object()));
    Pelko->LookDirection.Set(LookDirection::Left);
    // At 3 cells per second he covers at most 4.5 cells, from 5 to 0.5, so he is still on the
    // conveyor when he turns.
    Run(1.5);
    EXPECT_LT(pelkoBody.Velocity().X, -2);
    Pelko->LookDirection.Set(LookDirection::Right);
    Run(2.5);
    EXPECT_GT(pelkoBody.Velocity().X, 2);
    // Running doesn't make him faster.
    body->TargetVelocityRelative.Set({4, 0});
    Run(0.3);
    // The target of 4 would already break this limit by itself, and 7 would be the sum with the
    // conveyor's speed.
    EXPECT_LT(pelkoBody.Velocity().X, 3.3f);

    for (auto* tile : Belt) tile->Tile->Contract->Destroy.Execute();
    Run(0.04);
    EXPECT_EQ(body->InheritedVelocity.Value(), Vector2());
    // Nothing is expected after this. The last two frames only have to run through with the
    // character disposed.
    character->Dispose();
    Run(0.04);
}

TEST_F(ConveyorTest, TurningPelkoRoundTakesTheDecelerationTime) {
    Item->DecelerationTime = 6;
    Rigidbody& pelkoBody = AddPelko(8);
    Pelko->LookDirection.Set(LookDirection::Left);
    Run(1.5);
    EXPECT_LT(pelkoBody.Velocity().X, -2);
    Pelko->LookDirection.Set(LookDirection::Right);
    // With a short deceleration time he would be slower by now, or already moving right.
    Run(0.8);
    EXPECT_LT(pelkoBody.Velocity().X, -1.5f);
}

TEST_F(ConveyorTest, CanLeaveCharactersWhereTheyAre) {
    Item->AffectsCharacters = false;
    Rigidbody& pelkoBody = AddPelko(5);
    Run(1);
    EXPECT_NEAR(pelkoBody.Position().X, 5, 0.05f);
}

TEST_F(ConveyorTest, DestroyedTileLeavesAHole) {
    EXPECT_EQ(Belt[3]->GetTileOverrides()[0]->Cell(), Vector2Int(3, 0));
    Belt[3]->Tile->Contract->Destroy.Execute();
    EXPECT_EQ(Belt[3]->Tile->Contract->State.Value().Stage, TileStageEnum::Digged);
    // The hole reaches from 2.5 to 3.5. At a width of 0.9 the box spans 2.55 to 3.45, so it fits
    // between tiles 2 and 4.
    AddBox(3).Object().Get<BoxCollider>()->SetSize({0.9f, 0.9f});
    Run(1);
    EXPECT_TRUE(Belt[2]->Tile->Colliders[0]->IsEnabled());
    EXPECT_FALSE(Belt[3]->Tile->Colliders[0]->IsEnabled());
}
