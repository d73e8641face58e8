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
    int HitCount = 0;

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
    void StepWithVictimAt(Vector2 position) {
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
        spikes.OnDamage.Subscribe([this] { ++HitCount; }).AddTo(Owner);
        return spikes;
    }
};

}  // namespace

TEST_F(DamageTest, ZoneHurtsOncePerVisit) {
    AddSpikes();
    StepWithVictimAt({0, 0});
    EXPECT_EQ(HitCount, 1);
    for (int i = 0; i < 20; ++i) Step();
    // At -2, the victim's tail is still in the zone, so the visit isn't over.
    StepWithVictimAt({-2, 0});
    StepWithVictimAt({0, 0});
    EXPECT_EQ(HitCount, 1);
    StepWithVictimAt({50, 0});
    StepWithVictimAt({0, 0});
    EXPECT_EQ(HitCount, 2);
}

TEST_F(DamageTest, ZoneCanHurtOnlyThoseBelowIt) {
    AddSpikes().DamageArea = DamageAreaEnum::BottomSector;
    // The zone hurts whoever is within 30 degrees of straight down. Try 31, then 29 degrees.
    StepWithVictimAt({0.601f, -1});
    EXPECT_EQ(HitCount, 0);
    StepWithVictimAt({50, 0});
    StepWithVictimAt({0.554f, -1});
    EXPECT_EQ(HitCount, 1);
}

TEST_F(DamageTest, ZoneCanHurtOnlyWhileItFalls) {
    auto& spikes = AddSpikes();
    spikes.Algorithm = DamageAlgorithmEnum::DamageOnFall;
    spikes.RigidBody = Zone.Get<Rigidbody>();
    StepWithVictimAt({0, 0});
    EXPECT_EQ(HitCount, 0);
    StepWithVictimAt({50, 0});
    Zone.Get<Rigidbody>()->SetVelocity({0, -1});
    StepWithVictimAt({0, 0});
    EXPECT_EQ(HitCount, 1);
}

TEST_F(DamageTest, CrushPowerIsTheHeightOfTheFall) {
    auto& crusher = Zone.Add<DealDamageOnCrush>();
    crusher.Body = Zone.Get<Rigidbody>();
    crusher.OnDamage.Subscribe([this] { ++HitCount; }).AddTo(Owner);
    // The victim is only hurt if it is below the zone's middle, and the zone comes down at 9.9 cells per
    // second or more, the speed after a fall of 5 cells.
    for (auto [speed, y, hits] : {std::tuple(-9.7f, -0.5f, 0), {-10.f, 0.6f, 0}, {-10.f, -0.5f, 1}}) {
        Zone.Get<Rigidbody>()->SetVelocity({});
        Zone.SetPosition({0, 0});
        StepWithVictimAt({50, 0});
        Zone.Get<Rigidbody>()->SetVelocity({0, speed});
        StepWithVictimAt({0, y});
        EXPECT_EQ(HitCount, hits) << speed << ' ' << y;
    }
}

TEST_F(DamageTest, LayerAndProbabilityDecideWhetherACollisionHurts) {
    auto& damageOnCollision = Victim.Add<ReceiveDamageOnCollision>();
    damageOnCollision.DamageType = DamageTypeEnum::SharpObstacle;
    damageOnCollision.Mask = 1u << 8;
    SceneObject& wall = Scene.AddChild("Wall");
    wall.SetPosition({10, 0});
    wall.Add<BoxCollider>();
    int health = Health->Health.Value();
    auto totalDamageAfterTouchingWall = [&] {
        StepWithVictimAt({10, 0.55f});
        StepWithVictimAt({50, 0});
        for (int i = 0; i < 20; ++i) Step();
        return health - Health->Health.Value();
    };
    StepWithVictimAt({0, 0});
    EXPECT_EQ(totalDamageAfterTouchingWall(), 0);
    wall.SetLayer(8);
    EXPECT_EQ(totalDamageAfterTouchingWall(), 1);
    damageOnCollision.Probability = -1;
    EXPECT_EQ(totalDamageAfterTouchingWall(), 1);
}
