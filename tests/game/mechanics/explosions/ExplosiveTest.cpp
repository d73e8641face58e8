/*
 * Tests what an explosion does to tiles, loose bodies, decorations and other explosives. Each test
 * places objects in the scene of an `App`, ties an `Explosive` to the health of its own box and
 * sets it off by executing `KillImmediate` on that health. Damage, destroyed tiles and velocities
 * are read straight after that call, since they change within it. Only the decorations need the
 * game loop to be stepped before and after the blast.
 */
#include "engine/data/AssetType.h"
#include "engine/data/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/LayerNames.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/items/ExplosiveSettings.h"
#include "game/content/tiles/CTile.h"
#include "game/level/bodies/PushableBody.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/explosions/Explosive.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct ExplosiveTest : testing::Test {
    App Game;
    // Declared after `Game`, so it is destroyed first, while the app that the healths and
    // subscriptions belong to still exists.
    Disposables Owner;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();

    SceneObject& AddBox(Vector2 position) {
        SceneObject& box = Scene.AddChild("Box");
        box.SetPosition(position);
        box.Add<BoxCollider>();
        return box;
    }
    Held<CHealth> AddHealth(const std::vector<ContractTarget>& parts) {
        Held<CHealth> health = CHealth::GetOrCreate(parts);
        health->AddTo(Owner);
        health->DamageFilter.Set({{DamageTypeEnum::Explosion}});
        return health;
    }
    Held<CHealth> AddDynamite(Vector2 position, const ExplosiveSettings& settings = {}) {
        SceneObject& object = AddBox(position);
        Held<CHealth> health = AddHealth({object});
        // The explosive listens to the health of its own box. Killing that health is the trigger,
        // whether a test does it or another explosion.
        object.Add<Explosive>().Configure(settings, *health);
        return health;
    }
};

}  // namespace

TEST_F(ExplosiveTest, BreaksAdjacentTilesButNotDiagonalOnes) {
    std::vector<Vector2> destroyedPositions;
    for (int x = -2; x <= 2; ++x) {
        for (int y = -2; y <= 2; ++y) {
            // The centre is left free for the dynamite.
            if (x == 0 && y == 0) continue;
            Held<CTile> tile = CTile::GetOrCreate(AddBox(Vector2(x, y)));
            tile->AddTo(Owner);
            tile->State.Set({TileStageEnum::Normal, TileTypeEnum::DefaultDestructible, {x, y}});
            // `x` and `y` are captured by value, because the loop variables are gone when the
            // explosion calls this.
            tile->Destroy.Subscribe([&, x, y] { destroyedPositions.push_back(Vector2(x, y)); }).AddTo(Owner);
        }
    }
    AddDynamite({})->KillImmediate.Execute();
    // The comparison includes the order: up, right, down, left. The loops create these four tiles
    // in another order, starting with (-1, 0). A tile destroyed twice would also fail here.
    EXPECT_EQ(destroyedPositions, (std::vector<Vector2>{{0, 1}, {1, 0}, {0, -1}, {-1, 0}}));
}

TEST_F(ExplosiveTest, PushesLooseObjectsAndHurtsEachVictimOnce) {
    SceneObject& nearBox = AddBox({1, 0.5f});
    SceneObject& farBox = AddBox({2, 0});
    for (SceneObject* each : {&nearBox, &farBox}) {
        each->Add<Rigidbody>().SetSettings({.GravityScale = 0});
        each->Add<PushableBody>();
    }
    SceneObject& secondPart = AddBox({1, -1});
    // Both parts are within reach of the explosion but share one health. It starts at 1 and is
    // raised to 3 below, so a single hit leaves 2, while a hit per part would leave 1.
    Held<CHealth> victim = AddHealth({nearBox, secondPart});
    Held<CHealth> bystander = AddHealth({farBox});
    victim->AddHealth.Execute();
    victim->AddHealth.Execute();

    AddDynamite({})->KillImmediate.Execute();
    EXPECT_EQ(victim->Health.Value(), 2);
    EXPECT_EQ(bystander->Health.Value(), 1);
    // An object's velocity is its offset from the explosion times a factor that falls along a smooth curve,
    // from 1 at the centre to 0 at 2 cells. At the edge of `nearBox`, half a cell away, the factor is 0.84.
    EXPECT_NEAR(nearBox.Get<Rigidbody>()->Velocity().X, 0.84f, 0.01f);
    EXPECT_NEAR(nearBox.Get<Rigidbody>()->Velocity().Y, 0.42f, 0.01f);
    // The centre of `farBox` is at the limit of 2 cells, but its edge is 1.5 away, so it is pushed
    // without being hurt.
    EXPECT_GT(farBox.Get<Rigidbody>()->Velocity().X, 0);
}

TEST_F(ExplosiveTest, ThrowsLooseDecorationsAndDropsHangingOnes) {
    Assets content{"assets"};
    Container services;
    auto add = [&](const char* name, Vector2 position) {
        SceneObject& object = content.Load<Template>(name)->Instantiate(Scene, services);
        object.SetPosition(position);
        return Ref<SceneObject>(object);
    };
    // A floor whose top is at -0.5, on which the bone comes to rest at about -0.4.
    for (int x = -6; x <= 6; ++x) AddBox(Vector2(x, -1)).SetLayer(LayerNames::Find("World"));
    const Ref<SceneObject> bone = add("objects/decor/LooseBone", {0.9f, -0.5f});
    const Ref<SceneObject> lamp = add("objects/decor/Lamp", {0, 1.8f});
    // Out of reach of the explosion. Its height must stay exactly the same to the end.
    const Ref<SceneObject> farLamp = add("objects/decor/Lamp", {4, 1.8f});
    auto run = [this](double seconds) {
        for (double time = 0; time < seconds; time += 0.02) Game.GetLoop().Step(0.02);
    };
    run(0.1);
    AddDynamite({0, 0.2f}, *content.Load<ExplosiveSettings>("items/explosives/Dynamite"))
        ->KillImmediate.Execute();
    run(0.8);
    EXPECT_GT(bone->Position().X, 1.2f);
    EXPECT_LT(lamp->Position().Y, 1);
    run(3);
    EXPECT_NEAR(bone->Position().Y, -0.4f, 0.15f);
    EXPECT_FALSE(lamp->IsActive());
    EXPECT_EQ(farLamp->Position().Y, 1.8f);
}

TEST_F(ExplosiveTest, SetsOffOtherDynamite) {
    std::vector<Held<CHealth>> row;
    for (int x = 0; x < 5; ++x) row.push_back(AddDynamite(Vector2(x, 0)));
    // Three cells from the end of the row, whose members are one cell apart. The chain reaches
    // each neighbour but cannot cross this gap.
    Held<CHealth> distantDynamite = AddDynamite({7, 0});
    row[0]->KillImmediate.Execute();
    for (const Held<CHealth>& each : row) EXPECT_TRUE(each->IsDead.Value());
    EXPECT_FALSE(distantDynamite->IsDead.Value());
}
