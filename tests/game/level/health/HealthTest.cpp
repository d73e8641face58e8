/*
 * Drives one `CHealth` on a bare game loop and checks which hits it accepts, when they hurt and
 * what protects against them. `Hit` sends a damage request whose callbacks count acceptance and
 * refusal, while `OnDamage` separately counts the actual hurts. `Run` lets time pass in steps of
 * 0.01 seconds, which is what moves delays and protection forward.
 */
#include "engine/scene/Loop.h"
#include "game/level/health/CHealth.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct HealthTest : testing::Test {
    Loop Game;
    Disposables Owner;
    Held<CHealth> Health = CHealth::GetOrCreate(Game.GetWorld().Scene());
    int AcceptedCount = 0;
    int DeclinedCount = 0;
    int HurtCount = 0;

    HealthTest() {
        Health->AddTo(Owner);
        Health->OnDamage.Subscribe([this] { ++HurtCount; }).AddTo(Owner);
        Run(1);
    }
    void Run(double seconds) {
        for (double time = 0; time < seconds; time += 0.01) Game.Step(0.01);
    }
    void Hit(DamageTypeEnum type = DamageTypeEnum::Bullet, float power = 0) {
        Health->ApplyDamage.Execute(
            {type, 1, power, [this] { ++AcceptedCount; }, [this] { ++DeclinedCount; }});
    }
    // In the order accepted, declined, hurt. Accepted and hurt differ while delayed damage is
    // pending.
    std::tuple<int, int, int> Counts() const { return {AcceptedCount, DeclinedCount, HurtCount}; }
};

}  // namespace

TEST_F(HealthTest, OnlyDamageInTheFilterHurts) {
    Hit();
    EXPECT_EQ(Counts(), std::tuple(0, 1, 0));
    // The last number is the least power that hurts, so 3.9 is declined and 4 accepted. Listing
    // `None` still lets no such hit through.
    Health->DamageFilter.Set({{DamageTypeEnum::None}, {DamageTypeEnum::ImpactWithGround, 0, 4}});
    Hit();
    Hit(DamageTypeEnum::None);
    Hit(DamageTypeEnum::ImpactWithGround, 3.9f);
    EXPECT_EQ(Counts(), std::tuple(0, 4, 0));
    Hit(DamageTypeEnum::ImpactWithGround, 4);
    EXPECT_EQ(Counts(), std::tuple(1, 4, 1));
    EXPECT_TRUE(Health->IsDead.Value());
    EXPECT_FALSE(Health->IsImmortal.Value());
    Health->Renew.Execute();
    EXPECT_FALSE(Health->IsDead.Value());
}

TEST_F(HealthTest, HitsGiveTemporaryProtection) {
    Health->DamageFilter.Set({{DamageTypeEnum::Bullet}});
    // Without this extra health the first hit would kill, as it does in the test above, and no
    // protection would follow.
    Health->AddHealth.Execute();
    Hit();
    EXPECT_TRUE(Health->IsImmortal.Value());
    // The protection lasts for 3.5 seconds (`CHealth::ImmortalTime`).
    Run(3.4);
    Hit();
    EXPECT_EQ(Counts(), std::tuple(1, 1, 1));
    Run(0.2);
    Hit();
    EXPECT_EQ(Counts(), std::tuple(2, 1, 2));
    EXPECT_TRUE(Health->IsDead.Value());
}

TEST_F(HealthTest, DelayedDamageHurtsOnceAndCanBeCancelled) {
    Health->DamageFilter.Set({{DamageTypeEnum::Explosion, 0.25f}});
    Hit(DamageTypeEnum::Explosion);
    Run(0.1);
    // Ignored, since it follows within 0.3 seconds (`CHealth::MinDamageDelay`).
    Hit(DamageTypeEnum::Explosion);
    EXPECT_EQ(Counts(), std::tuple(1, 0, 0));
    // The hit was due after 0.25 seconds, and 0.1 + 0.2 = 0.3 have now passed.
    Run(0.2);
    EXPECT_EQ(HurtCount, 1);

    // The unary plus turns both lambdas into plain function pointers, since the list needs a
    // single type.
    for (auto cancel : {+[](CHealth& health) { health.Renew.Execute(); },
                        +[](CHealth& health) { health.CancelAllScheduledDamage(); }}) {
        Health->Renew.Execute();
        // Outlasts the 0.3 seconds in which a further hit would be ignored.
        Run(0.4);
        Hit(DamageTypeEnum::Explosion);
        cancel(*Health);
        Run(0.4);
        EXPECT_EQ(HurtCount, 1);
    }
}

TEST_F(HealthTest, KillImmediateIgnoresAllProtection) {
    Health->AddHealth.Execute();
    Health->IsImmortal.Set(true);
    Health->KillImmediate.Execute();
    EXPECT_EQ(Health->Health.Value(), 0);
    EXPECT_EQ(HurtCount, 1);
}
