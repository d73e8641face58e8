#include "engine/physics/BoxCollider.h"
#include "game/app/App.h"
#include "game/mechanics/damage/DealDamageOnCrush.h"
#include "game/mechanics/damage/DealDamageOnTriggerEnter.h"
#include "game/mechanics/damage/ReceiveDamageOnCollision.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// A trigger zone at the origin, and a floating victim with a tail, far away from it.
struct DamageTest : testing::Test {
    App Game;
    Disposables Owner;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    SceneObject& Victim = Scene.AddChild("Victim");
    SceneObject& Zone = Scene.AddChild("Zone");
    Held<CHealth> Health;
    int Hits = 0;

    DamageTest() {
        Victim.SetPosition({50, 0});
        Victim.Add<Rigidbody>().SetSettings({.GravityScale = 0});
        Victim.Add<BoxCollider>().SetSize({0.2f, 0.2f});
        SceneObject& tail = Victim.AddChild("Tail");
        tail.SetLocalPosition({2, 0});
        tail.Add<BoxCollider>().SetSize({0.2f, 0.2f});
        Health = CHealth::GetOrCreate({Victim, tail});
        Health->AddTo(Owner);
        for (int i = 0; i < 100; ++i) Health->AddHealth.Execute();
        Health->DamageFilter.Set({{DamageTypeEnum::SharpObstacle}, {DamageTypeEnum::CrushFromAbove, 0, 5}});
        Zone.Add<Rigidbody>().SetKinematic(true);
        auto& area = Zone.Add<BoxCollider>();
        area.SetTrigger(true);
        area.SetSize({2, 2});
    }
    void PutVictim(Vector2 position) {
        Victim.SetPosition(position);
        Step();
    }
    void Step() {
        // Each frame is slightly longer than a fixed step, so it always includes one.
        Game.GetLoop().Step(0.0200001);
        Game.GetLoop().Step(0.0200001);
        // Damage makes the victim immortal for a few seconds. End that now, so that it can be hurt again.
        Health->IsImmortal.Set(false);
    }
    DealDamageOnTriggerEnter& AddSpikes() {
        auto& spikes = Zone.Add<DealDamageOnTriggerEnter>();
        spikes.DamageType = DamageTypeEnum::SharpObstacle;
        spikes.OnDamage.Subscribe([this] { ++Hits; }).AddTo(Owner);
        return spikes;
    }
};

}  // namespace

TEST_F(DamageTest, ZoneHurtsOncePerVisit) {
    AddSpikes();
    PutVictim({0, 0});
    EXPECT_EQ(Hits, 1);
    for (int i = 0; i < 20; ++i) Step();
    // At -2, the victim's tail is still in the zone, so the visit isn't over.
    PutVictim({-2, 0});
    PutVictim({0, 0});
    EXPECT_EQ(Hits, 1);
    PutVictim({50, 0});
    PutVictim({0, 0});
    EXPECT_EQ(Hits, 2);
}

TEST_F(DamageTest, ZoneCanHurtOnlyThoseBelowIt) {
    AddSpikes().DamageArea = DamageAreaEnum::BottomSector;
    // At 31 and 29 degrees from straight down.
    PutVictim({0.601f, -1});
    EXPECT_EQ(Hits, 0);
    PutVictim({50, 0});
    PutVictim({0.554f, -1});
    EXPECT_EQ(Hits, 1);
}

TEST_F(DamageTest, ZoneCanHurtOnlyWhileItFalls) {
    auto& spikes = AddSpikes();
    spikes.Algorithm = DamageAlgorithmEnum::DamageOnFall;
    spikes.RigidBody = Zone.Get<Rigidbody>();
    PutVictim({0, 0});
    EXPECT_EQ(Hits, 0);
    PutVictim({50, 0});
    Zone.Get<Rigidbody>()->SetVelocity({0, -1});
    PutVictim({0, 0});
    EXPECT_EQ(Hits, 1);
}

TEST_F(DamageTest, CrushPowerIsTheHeightOfTheFall) {
    auto& crusher = Zone.Add<DealDamageOnCrush>();
    crusher.Body = Zone.Get<Rigidbody>();
    crusher.OnDamage.Subscribe([this] { ++Hits; }).AddTo(Owner);
    // The victim is only hurt if it is below the zone's middle, and the zone comes down at 9.9 cells per
    // second or more, the speed after a fall of 5 cells.
    for (auto [speed, y, hits] : {std::tuple(-9.7f, -0.5f, 0), {-10.f, 0.6f, 0}, {-10.f, -0.5f, 1}}) {
        Zone.Get<Rigidbody>()->SetVelocity({});
        Zone.SetPosition({0, 0});
        PutVictim({50, 0});
        Zone.Get<Rigidbody>()->SetVelocity({0, speed});
        PutVictim({0, y});
        EXPECT_EQ(Hits, hits) << speed << ' ' << y;
    }
}

TEST_F(DamageTest, CollisionsHurtOnlyOnTheGivenLayers) {
    auto& fragile = Victim.Add<ReceiveDamageOnCollision>();
    fragile.DamageType = DamageTypeEnum::SharpObstacle;
    fragile.Mask = 1u << 8;
    SceneObject& wall = Scene.AddChild("Wall");
    wall.SetPosition({10, 0});
    wall.Add<BoxCollider>();
    int health = Health->Health.Value();
    auto touch = [&] {
        PutVictim({10, 0.55f});
        PutVictim({50, 0});
        for (int i = 0; i < 20; ++i) Step();
        return health - Health->Health.Value();
    };
    PutVictim({0, 0});
    EXPECT_EQ(touch(), 0);
    wall.SetLayer(8);
    EXPECT_EQ(touch(), 1);
    fragile.Probability = -1;
    EXPECT_EQ(touch(), 1);
}
