/*
 * Tests ground tiles built from the game's own assets. `Add` loads a template and an item of the
 * same name, configures the tile and starts it. The tests then drop or launch a box and step the
 * loop to see whether the tile holds it, breaks or lets it through. The ice test only reads the
 * options of the tile's platform.
 */
#include "engine/data/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/items/MechanicsItem.h"
#include "game/level/bodies/CPlatform.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/ground/TileMechanicsObjects.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct GroundTest : testing::Test {
    Assets Content{"assets"};
    App Game;
    Container Services;
    MechanicsContextModel Context;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();

    GroundTest() {
        Services.Bind<MechanicsContextModel>().To(Context);
        WireAll(Scene, Services);
    }
    TileMechanicsObject& Add(const std::string& name) {
        auto tileTemplate = Assets::Current().Load<Template>("objects/ground/" + name);
        auto& tile = tileTemplate->Instantiate(Scene, Services).Need<TileMechanicsObject>();
        tile.Configure(Assets::Current().Load<MechanicsItem>("items/mechanics/" + name), {},
                       std::make_shared<MechanicsVisualItem>());
        tile.StartSimulation();
        return tile;
    }
    // The box is 0.8 high and the tile's top is at 0.5, so a box that rests on the tile has its
    // centre at 0.9.
    Rigidbody& DropBox(float y) {
        SceneObject& box = Scene.AddChild("Box");
        // Breakable tiles react to this layer, "Interactive", among others.
        box.SetLayer(9);
        box.SetPosition({0, y});
        box.Add<BoxCollider>().SetSize({0.8f, 0.8f});
        return box.Add<Rigidbody>();
    }
    // Subtracting 0.001 keeps rounding errors in `time` from adding a frame: `Run(0.02)` makes
    // exactly one step.
    void Run(double seconds) {
        // Each frame is slightly longer than a fixed step, so it always includes one.
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.0200001);
    }
};

}  // namespace

TEST_F(GroundTest, BreakableTileBreaksSoonAfterSomethingLandsOnIt) {
    auto& tile = Add("Breakable");
    // With nothing on it, the tile must last. Had it broken by now, the check for `Normal` below
    // would fail.
    Run(2);
    Rigidbody& box = DropBox(0.95f);
    const Ref<SceneObject> view = tile.Tile->GraphicsBase;
    float maxShake = 0;
    // Looks at every frame for 0.4 seconds, since a shaking view may be near its rest position in
    // any single one.
    for (int i = 0; i < 20; ++i) {
        Run(0.02);
        maxShake = std::max(maxShake, view->LocalPosition().XY().Length());
    }
    EXPECT_GT(maxShake, 0.02f);
    int crumbCount = 0;
    tile.Object().ForEachBelow<ParticleSystem>(
        false, [&crumbCount](ParticleSystem& particles) { crumbCount += particles.Count(); });
    EXPECT_GT(crumbCount, 5);
    // The tile shakes and crumbles but still carries the box. It gives way during the next second.
    EXPECT_GT(box.Position().Y, 0.8f);
    EXPECT_EQ(tile.Tile->Contract->State.Value().Stage, TileStageEnum::Normal);
    Run(1);
    EXPECT_LT(box.Position().Y, 0);
    EXPECT_EQ(tile.Tile->Contract->State.Value().Stage, TileStageEnum::Digged);
}

TEST_F(GroundTest, OneWayTileCanBePassedFromBelow) {
    Add("OneWay");
    Rigidbody& box = DropBox(-1.5f);
    box.SetVelocity({0, 8});
    Run(2);
    // 0.9 is the resting height on top of the tile, so the box has passed through it and then
    // landed on it.
    EXPECT_NEAR(box.Position().Y, 0.9f, 0.05f);
}

TEST_F(GroundTest, IceIsSlippery) {
    EXPECT_TRUE(IsSlipperyFloor(CPlatform::TryGet(Add("Ice").Tile->Colliders[0]->Object())->Options));
}
