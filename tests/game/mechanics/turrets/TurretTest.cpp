#include "game/mechanics/turrets/Bullet.h"
#include "game/mechanics/turrets/ControllableTurretMechanicsObject.h"
#include "game/mechanics/turrets/SimpleTurretMechanicsObject.h"
#include "tests/game/mechanics/enemies/GroundFixture.h"

using namespace Quarro;

namespace {

struct TurretTest : GroundFixture {
    SimpleTurretMechanicsObject& AddTurret(float x, float y, const char* period, bool looksLeft = false,
                                           const char* armored = "False") {
        ParameterTexts parameters;
        parameters.Add("Period", period);
        parameters.Add("Armored", armored);
        return Add<SimpleTurretMechanicsObject>(
            "Turret", {.GridPosition = {x, y}, .FlipX = looksLeft, .Parameters = parameters});
    }
    ControllableTurretMechanicsObject& AddSpitter(const char* colour, const char* period) {
        ParameterTexts parameters;
        parameters.Add("Index", colour);
        parameters.Add("Period", period);
        return Add<ControllableTurretMechanicsObject>("Spitter",
                                                      {.GridPosition = {0, 0}, .Parameters = parameters});
    }
    // Returns the bullets in the air.
    std::vector<Bullet*> Bullets() {
        std::vector<Bullet*> all;
        Scene.ForEach<Bullet>(false, [&all](Bullet& one) {
            if (one.Body->Velocity() != Vector2()) all.push_back(&one);
        });
        return all;
    }
    int CountShots(double seconds) {
        int shots = 0;
        std::size_t before = Bullets().size();
        for (double time = 0; time < seconds; time += 0.02) {
            Run(0.02);
            const std::size_t now = Bullets().size();
            if (now > before) ++shots;
            before = now;
        }
        return shots;
    }
    CHealth& AddVictim(float x, float y) {
        SceneObject& victim = AddTile(x, y);
        _healths.push_back(CHealth::GetOrCreate(victim));
        _healths.back()->DamageFilter.Set({{.Type = DamageTypeEnum::Bullet}});
        return *_healths.back();
    }

private:
    std::vector<Held<CHealth>> _healths;
};

}  // namespace

// A bullet leaves the turret half a second after each shot begins.
TEST_F(TurretTest, SpitsPeriodicallyAndItsBulletsVanishWithIt) {
    AddRow(0, 9, 0);
    CHealth& victim = AddVictim(7, 1);
    SimpleTurretMechanicsObject& turret = AddTurret(1, 1, "2");
    Run(0.4);
    EXPECT_TRUE(Bullets().empty());
    Run(0.2);
    ASSERT_EQ(Bullets().size(), 1u);
    EXPECT_EQ(Bullets()[0]->Body->Velocity(), Vector2(3, 0));
    EXPECT_FALSE(victim.IsDead.Value());
    EXPECT_EQ(CountShots(5.8), 2);
    EXPECT_TRUE(victim.IsDead.Value());

    Run(0.6);
    EXPECT_FALSE(Bullets().empty());
    turret.Object().SetActive(false);
    EXPECT_TRUE(Bullets().empty());
}

TEST_F(TurretTest, TurretsCanKillEachOther) {
    AddRow(0, 9, 0);
    AddTurret(1, 1, "3");
    AddTurret(8, 1, "3", true);
    Run(3);
    EXPECT_EQ(KillCount, 2);
}

TEST_F(TurretTest, BulletsPassThroughObjectsTheyCannotHurt) {
    AddRow(0, 9, 0);
    CHealth& immortal = AddVictim(3, 1);
    immortal.IsImmortal.Set(true);
    Held<CCustomBulletsCollision> passage = CCustomBulletsCollision::GetOrCreate(AddTile(5, 1));
    passage->AddTo(Owner);
    passage->Configure(BulletCollisionsEnum::PlayerBullets);
    CHealth& victim = AddVictim(7, 1);
    AddTurret(1, 1, "9");
    Run(3);
    EXPECT_FALSE(immortal.IsDead.Value());
    EXPECT_TRUE(victim.IsDead.Value());
}

TEST_F(TurretTest, DoesNotSpitWhileItBites) {
    AddRow(0, 9, 0);
    SimpleTurretMechanicsObject& turret = AddTurret(1, 1, "9");
    Run(0.3);
    // The turret bites for a second.
    turret.DamageZones[0]->OnDamage.Next();
    EXPECT_EQ(CountShots(0.9), 0);
    EXPECT_FALSE(turret.IsReadyToShoot());
    Run(0.2);
    EXPECT_TRUE(turret.IsReadyToShoot());
}

TEST_F(TurretTest, LandingKillsOnlyUnarmouredTurrets) {
    AddRow(0, 9, 0);
    SimpleTurretMechanicsObject &armoured = AddTurret(1, 1, "9", false, "True"),
                                &unarmoured = AddTurret(5, 1, "9");
    Run(0.04);
    EXPECT_FALSE(armoured.BouncingPlatform->IsEnabled());
    ASSERT_TRUE(unarmoured.BouncingPlatform->IsEnabled());
    unarmoured.BouncingPlatform->OnBounce.Next(nullptr);
    EXPECT_EQ(KillCount, 1);
    EXPECT_FALSE(unarmoured.Colliders[0]->IsEnabled());
    Run(0.2);
    EXPECT_FALSE(unarmoured.Animator->Object().IsActive());
    EXPECT_EQ(CountShots(1), 1);
}

TEST_F(TurretTest, PeriodOfZeroDoesNotHang) {
    AddRow(0, 9, 0);
    AddTurret(1, 1, "0");
    Run(0.7);
    // After half a second, one bullet leaves per frame.
    EXPECT_LT(Bullets().size(), 12u);
}

TEST_F(TurretTest, StoneDogObeysSwitchesOfHisColour) {
    ControllableTurretMechanicsObject& dog = AddSpitter("3", "1");
    Ref<MechanicsSceneObject> sender = dog;
    auto press = [&](int colour, bool isOn) { Context.Publish<ButtonEvent>(sender, colour, isOn); };
    press(2, true);
    press(3, false);
    EXPECT_EQ(CountShots(0.6), 0);
    // Presses that come faster than he can spit make him spit only once.
    for (int i = 0; i < 3; ++i) {
        press(3, true);
        Run(0.1);
    }
    Run(0.6);
    EXPECT_EQ(Bullets().size(), 1u);

    Context.Publish<StatelessSwitchEvent>(sender, 3);
    EXPECT_EQ(CountShots(3.9), 4);
    Context.Publish<StatelessSwitchEvent>(sender, 3);
    Run(0.6);
    EXPECT_EQ(CountShots(1.5), 0);
    Context.Publish<BinarySwitchEvent>(sender, 3, true);
    EXPECT_EQ(CountShots(1.9), 2);
    dog.Object().SetActive(false);
    EXPECT_TRUE(Bullets().empty());
}
