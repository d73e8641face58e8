/*
 * Lets spiders crawl over small groups of tiles and checks where they get to, how they are turned,
 * and whether they can be jumped on. A spider's position is on the surface he clings to, so the
 * expected points lie on tile edges, such as 0.5 for the top of a tile at 0. Armour is switched on
 * by a stored parameter, and an unarmoured spider gets none.
 */
#include "GroundFixture.h"
#include "game/mechanics/enemies/spider/SpiderMechanicsObject.h"

using namespace Quarro;

struct SpiderTest : GroundFixture {
    SpiderMechanicsObject& AddSpider(float x, float y, std::optional<StoredParameters> parameters = {}) {
        return Add<SpiderMechanicsObject>("Spider", {.GridPosition = {x, y}, .Parameters = parameters});
    }
};

TEST_F(SpiderTest, CrawlsAroundConnectedGround) {
    // The island is three tiles wide, with one more tile on top, so the spider passes inner and outer
    // corners.
    AddRow(0, 2, 0);
    AddTile(1, 1);
    SpiderMechanicsObject& spider = AddSpider(0, 1);
    auto isAt = [&](float x, float y) {
        // `x` and `y` are copied because this function outlives the call that made it. References
        // to them would dangle by the time `RunUntil` uses it.
        return [&, x, y] { return Distance(spider.Body->Position(), {x, y}) < 0.1f; };
    };
    EXPECT_TRUE(RunUntil(isAt(0.5f, 1), 2));
    // He has met the left side of the upper tile and climbs it, a quarter turn from lying flat.
    EXPECT_NEAR(spider.Body->Rotation(), 90, 1);
    EXPECT_TRUE(RunUntil(isAt(1, 1.5f), 2));
    EXPECT_TRUE(RunUntil(isAt(1.5f, 1), 2));
    EXPECT_TRUE(RunUntil(isAt(2.5f, 0), 2));
    EXPECT_TRUE(RunUntil(isAt(1, -0.5f), 2));
    // Upside down may be reported as 180 or as -180, hence the absolute value. In this position he
    // can't be jumped on.
    EXPECT_NEAR(std::abs(spider.Body->Rotation()), 180, 1);
    EXPECT_FALSE(spider.BouncingPlatform->IsEnabled());
    EXPECT_TRUE(RunUntil(isAt(0, 0.5f), 3));
    EXPECT_TRUE(spider.BouncingPlatform->IsEnabled());
}

TEST_F(SpiderTest, FallsWhenHisGroundIsGone) {
    AddRow(0, 4, -3);
    SceneObject& island = AddTile(2, 0);
    SpiderMechanicsObject& spider = AddSpider(2, 1);
    // The underside of the island is at -0.5, so he hangs below it when it goes.
    RunUntil([&] { return spider.Body->Position().Y < -0.4f; }, 3);
    island.DestroyNow();
    EXPECT_TRUE(RunUntil([&] { return spider.Body->Position().Y < -2.4f; }, 2));
    Run(0.5);
    // The top of the lower row, at -3 + 0.5.
    EXPECT_NEAR(spider.Body->Position().Y, -2.5f, 0.03f);
}

TEST_F(SpiderTest, TurnsBackOnlyAtGateways) {
    AddRow(0, 9, 0);
    AddPathBlocker({5, 1}, BlockTypeEnum::Custom);
    AddPathBlocker({8, 1}, BlockTypeEnum::Gateway);
    SpiderMechanicsObject& spider = AddSpider(3, 1);
    EXPECT_TRUE(RunUntil([&] { return spider.Body->Position().X > 6.5f; }, 5));
    // The gateway spans 7.5 to 8.5, so he must turn at about its near side. The marker at 5 didn't
    // stop him.
    EXPECT_FALSE(RunUntil([&] { return spider.Body->Position().X > 7.8f; }, 3));
    EXPECT_TRUE(RunUntil([&] { return spider.Body->Position().X < 1; }, 5));
}

TEST_F(SpiderTest, CannotBeJumpedOnInArmour) {
    AddRow(0, 4, 0);
    StoredParameters armourParameters;
    armourParameters.Add("Armored", "True");
    SpiderMechanicsObject &armouredSpider = AddSpider(1, 1, armourParameters),
                          &unarmouredSpider = AddSpider(3, 1);
    Run(0.04);
    EXPECT_FALSE(armouredSpider.BouncingPlatform->IsEnabled());
    EXPECT_TRUE(unarmouredSpider.BouncingPlatform->IsEnabled());
}

TEST_F(SpiderTest, ArmourHurtsAnybodyWhoLandsOnIt) {
    AddRow(0, 0, 0);
    StoredParameters armourParameters;
    armourParameters.Add("Armored", "True");
    SpiderMechanicsObject& spider = AddSpider(0, 1, armourParameters);
    SceneObject& victim = Scene.AddChild("Victim");
    victim.SetPosition({0, 3});
    victim.Add<BoxCollider>().SetSize({0.5f, 0.5f});
    victim.Add<Rigidbody>();
    Held<CHealth> health = CHealth::GetOrCreate(victim);
    health->AddTo(Owner);
    // The filter names only this type of damage, so that is what has to kill the victim.
    health->DamageFilter.Set({{DamageTypeEnum::SharpObstacle}});
    EXPECT_TRUE(RunUntil([&] { return health->IsDead.Value(); }, 1));
    // On the ground, the victim's centre would be just 0.25 above the spider's position. More than
    // 0.5 shows that it died on top of the armour.
    EXPECT_GT(victim.Position().Y, spider.Body->Position().Y + 0.5f);
    EXPECT_EQ(KillCount, 0);
}
