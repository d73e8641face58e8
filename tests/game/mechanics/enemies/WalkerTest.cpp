#include "engine/data/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/items/MechanicsItem.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/enemies/WalkerMechanicsObject.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Ten single tiles from 0 to 9 whose tops are at 0.5.
struct WalkerTest : testing::Test {
    Assets Files{"assets"};
    App Game;
    Container Things;
    MechanicsContextModel Context;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    Disposables Owner;
    int Killed = 0;

    WalkerTest() {
        Things.Bind<MechanicsContextModel>().To(Context);
        Context.ObserveEvents<EnemyKilledEvent>().Subscribe([this] { ++Killed; }).AddTo(Owner);
        for (int x = 0; x < 10; ++x) AddTile(static_cast<float>(x), 0);
    }
    void AddTile(float x, float y) {
        SceneObject& tile = Scene.AddChild("Tile");
        tile.SetLayer(8);
        tile.SetPosition({x, y});
        tile.Add<BoxCollider>();
    }
    WalkerMechanicsObject& Add(float x) {
        auto from = Assets::Current().Load<Template>("objects/enemies/Walker");
        auto& walker = from->Instantiate(Scene, Things).Need<WalkerMechanicsObject>();
        walker.Configure(Assets::Current().Load<MechanicsItem>("items/mechanics/Walker"),
                         {.GridPosition = {x, 1}}, std::make_shared<MechanicsVisualItem>());
        walker.StartSimulation();
        return walker;
    }
    void Run(double seconds) {
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.0200001);
    }
};

}  // namespace

TEST_F(WalkerTest, TurnsOnlyAtTheEndsOfHisGround) {
    AddTile(9, 1);
    WalkerMechanicsObject& walker = Add(4);
    float least = 9, most = 0, before = 4;
    int turns = 0;
    bool wasRight = true;
    for (int i = 0; i < 3000; ++i) {
        Run(0.02);
        const float x = walker.Body->Position().X;
        if (std::abs(x - before) > 0.01f && (x > before) != wasRight) {
            wasRight = !wasRight;
            ++turns;
        }
        before = x;
        least = std::min(least, x);
        most = std::max(most, x);
    }
    EXPECT_GT(least, -0.5f);
    EXPECT_LT(least, 0.8f);
    EXPECT_LT(most, 8.5f);
    EXPECT_GT(most, 7.5f);
    EXPECT_GT(turns, 8);
    EXPECT_LT(turns, 20);
    EXPECT_NEAR(walker.Body->Position().Y, 0.5f, 0.03f);
}

TEST_F(WalkerTest, StandsWhereHeHasNoRoomAndDiesOnce) {
    AddTile(3, 1);
    AddTile(5, 1);
    WalkerMechanicsObject& walker = Add(4);
    Run(2);
    EXPECT_NEAR(walker.Body->Position().X, 4, 0.2f);
    Held<CHealth> health(CHealth::TryGet(walker.Body->Object()));
    health->ApplyDamage.Execute({DamageTypeEnum::Explosion, 1, 0, {}, {}});
    health->KillImmediate.Execute();
    Ref<WalkerMechanicsObject> left = walker;
    Run(0.5);
    EXPECT_EQ(Killed, 1);
    EXPECT_FALSE(left);
}
