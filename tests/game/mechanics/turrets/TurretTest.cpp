/*
 * Tests turrets that spit at a fixed period and ones controlled by switches. The tests build a
 * scene with the shared ground fixture, run it for chosen times and look at the bullets in flight,
 * the health of victims and `KillCount`. The times are chosen around the half second between the
 * start of a shot and its bullet, so the numbers in a test depend on each other: changing one wait
 * shifts all later checks.
 */
#include "game/mechanics/turrets/Bullet.h"
#include "game/mechanics/turrets/ControllableTurretMechanicsObject.h"
#include "game/mechanics/turrets/SimpleTurretMechanicsObject.h"
#include "tests/game/mechanics/enemies/GroundFixture.h"

using namespace Quarro;

namespace {

struct TurretTest : GroundFixture {
    SimpleTurretMechanicsObject& AddTurret(float x, float y, const char* period, bool looksLeft = false,
                                           const char* armoredText = "False") {
        StoredParameters parameters;
        parameters.Add("Period", period);
        parameters.Add("Armored", armoredText);
        return Add<SimpleTurretMechanicsObject>(
            "Turret", {.GridPosition = {x, y}, .FlipX = looksLeft, .Parameters = parameters});
    }
    ControllableTurretMechanicsObject& AddSpitter(const char* color, const char* period) {
        StoredParameters parameters;
        parameters.Add("Index", color);
        parameters.Add("Period", period);
        return Add<ControllableTurretMechanicsObject>("Spitter",
                                                      {.GridPosition = {0, 0}, .Parameters = parameters});
    }
    std::vector<Bullet*> FlyingBullets() {
        std::vector<Bullet*> bullets;
        Scene.ForEachBelow<Bullet>(false, [&bullets](Bullet& bullet) {
            // Bullets that are at rest do not count as flying.
            if (bullet.Body->Velocity() != Vector2()) bullets.push_back(&bullet);
        });
        return bullets;
    }
    // Counts the frames in which the number of flying bullets rises. Several bullets that appear
    // in one frame count as one shot, and a bullet that vanishes in the same frame hides a new
    // one, so tests should keep such events apart.
    int RunAndCountShots(double seconds) {
        int shots = 0;
        std::size_t previousFlyingCount = FlyingBullets().size();
        for (double time = 0; time < seconds; time += 0.02) {
            Run(0.02);
            const std::size_t flyingCount = FlyingBullets().size();
            if (flyingCount > previousFlyingCount) ++shots;
            previousFlyingCount = flyingCount;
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
    // Keeps the healths for the whole test, since `AddVictim` returns plain references to them.
    std::vector<Held<CHealth>> _healths;
};

}  // namespace

// A bullet leaves the turret half a second after each shot begins.
TEST_F(TurretTest, SpitsPeriodicallyAndItsBulletsVanishWithIt) {
    AddRow(0, 9, 0);
    CHealth& victim = AddVictim(7, 1);
    SimpleTurretMechanicsObject& turret = AddTurret(1, 1, "2");
    Run(0.4);
    EXPECT_TRUE(FlyingBullets().empty());
    Run(0.2);
    ASSERT_EQ(FlyingBullets().size(), 1u);
    EXPECT_EQ(FlyingBullets()[0]->Body->Velocity(), Vector2(3, 0));
    EXPECT_FALSE(victim.IsDead.Value());
    // Bullets leave at 0.5, 2.5, 4.5 and 6.5 seconds. This covers 0.6 to 6.4, so it sees the
    // second and the third.
    EXPECT_EQ(RunAndCountShots(5.8), 2);
    EXPECT_TRUE(victim.IsDead.Value());

    // Brings the time to 7, half a second after the fourth bullet has left, so one is in flight
    // when the turret is switched off.
    Run(0.6);
    EXPECT_FALSE(FlyingBullets().empty());
    turret.Object().SetActive(false);
    EXPECT_TRUE(FlyingBullets().empty());
}

TEST_F(TurretTest, TurretsCanKillEachOther) {
    AddRow(0, 9, 0);
    AddTurret(1, 1, "3");
    AddTurret(8, 1, "3", true);
    // The bullets leave at 0.5 and need at most 7 / 3 seconds to cross, so both arrive before 3.
    // The second shots would come later.
    Run(3);
    EXPECT_EQ(KillCount, 2);
}

TEST_F(TurretTest, BulletsPassThroughObjectsTheyCannotHurt) {
    AddRow(0, 9, 0);
    CHealth& immortal = AddVictim(3, 1);
    immortal.IsImmortal.Set(true);
    Held<CCustomBulletsCollision> filter = CCustomBulletsCollision::GetOrCreate(AddTile(5, 1));
    filter->AddTo(Owner);
    // This tile reacts to the player's bullets only, so the turret's bullet must fly on to the
    // victim behind it.
    filter->Configure(BulletCollisionsEnum::PlayerBullets);
    CHealth& victim = AddVictim(7, 1);
    AddTurret(1, 1, "9");
    Run(3);
    EXPECT_FALSE(immortal.IsDead.Value());
    EXPECT_TRUE(victim.IsDead.Value());
}

TEST_F(TurretTest, DoesNotSpitWhileItBites) {
    AddRow(0, 9, 0);
    SimpleTurretMechanicsObject& turret = AddTurret(1, 1, "9");
    // The shot has begun, but its bullet is not due until 0.5. The bite must cancel it.
    Run(0.3);
    // Make the turret bite, which takes a second.
    turret.DamageZones[0]->OnDamage.Next();
    EXPECT_EQ(RunAndCountShots(0.9), 0);
    // The time is 1.2 and the bite lasts until 1.3. The next check is at 1.4.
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
    // An assertion, because the next step simulates a landing on this platform. An armoured turret
    // has it disabled, so nothing can bounce on it.
    ASSERT_TRUE(unarmoured.BouncingPlatform->IsEnabled());
    unarmoured.BouncingPlatform->OnBounce.Next(nullptr);
    EXPECT_EQ(KillCount, 1);
    EXPECT_FALSE(unarmoured.Colliders[0]->IsEnabled());
    Run(0.2);
    EXPECT_FALSE(unarmoured.Animator->Object().IsActive());
    // Covers 0.24 to 1.24 seconds, in which the armoured turret's bullet leaves at 0.5.
    EXPECT_EQ(RunAndCountShots(1), 1);
}

TEST_F(TurretTest, PeriodOfZeroDoesNotHang) {
    AddRow(0, 9, 0);
    AddTurret(1, 1, "0");
    // Leaves 0.2 seconds after the first bullet, which is about 10 frames and so about 10 bullets.
    Run(0.7);
    // After half a second, one bullet leaves per frame.
    EXPECT_LT(FlyingBullets().size(), 12u);
}

TEST_F(TurretTest, StoneDogObeysSwitchesOfHisColor) {
    ControllableTurretMechanicsObject& dog = AddSpitter("3", "1");
    // Events need a sender, and the dog serves as his own. Only the colour decides whether he
    // obeys.
    Ref<MechanicsSceneObject> sender = dog;
    auto setButton = [&](int color, bool isOn) { Context.Publish<ButtonEvent>(sender, color, isOn); };
    // Neither event may start him: the first has the wrong colour, and the second is a release.
    setButton(2, true);
    setButton(3, false);
    EXPECT_EQ(RunAndCountShots(0.6), 0);
    // Presses that come faster than he can spit make him spit only once.
    for (int i = 0; i < 3; ++i) {
        setButton(3, true);
        Run(0.1);
    }
    Run(0.6);
    EXPECT_EQ(FlyingBullets().size(), 1u);

    Context.Publish<StatelessSwitchEvent>(sender, 3);
    // A lever makes him spit every second until it is used again. Bullets leave 0.5, 1.5, 2.5 and
    // 3.5 seconds after the event.
    EXPECT_EQ(RunAndCountShots(3.9), 4);
    Context.Publish<StatelessSwitchEvent>(sender, 3);
    // Lets a shot that has already begun finish, so that it is not counted below.
    Run(0.6);
    EXPECT_EQ(RunAndCountShots(1.5), 0);
    Context.Publish<BinarySwitchEvent>(sender, 3, true);
    // A binary switch also keeps him spitting while it is on: bullets leave after 0.5 and 1.5
    // seconds.
    EXPECT_EQ(RunAndCountShots(1.9), 2);
    dog.Object().SetActive(false);
    EXPECT_TRUE(FlyingBullets().empty());
}
