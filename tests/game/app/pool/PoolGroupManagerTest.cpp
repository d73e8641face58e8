#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "game/app/pool/PoolGroupManager.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Returns by itself when it goes out.
class PooledSpark : public ComponentOf<PooledSpark>, public IPooled {
public:
    void OnDisabled() override { ReturnToPool(); }
};
REGISTER_COMPONENT(PooledSpark);
class Unpooled : public ComponentOf<Unpooled>, public IPooled {};

struct PoolGroupManagerTest : testing::Test {
    Loop Game{Workers::Mode::Repeatable};
    Container Wiring;
    PoolGroupSettings Settings;

    PoolGroupManagerTest() {
        PoolSettings sparks;
        sparks.Template = std::make_shared<Template>(
            Json::Parse(R"({"Name": "Spark", "Components": [{"Type": "PooledSpark"}]})"));
        sparks.InitialSize = 2;
        sparks.MinimalSize = 4;
        Settings.Pools = {sparks};
    }
    PoolGroupManager& Manager() { return Settings.GetOrCreateManager(Game.GetWorld(), Wiring); }
    Pool<PooledSpark> Sparks() { return Manager().FindPoolByComponent<PooledSpark>(); }
};

}  // namespace

TEST_F(PoolGroupManagerTest, RefillsByOneAFrame) {
    EXPECT_EQ(Sparks()->CurrentSize(), 2);
    Game.Step(0.02);
    EXPECT_EQ(Sparks()->CurrentSize(), 3);
    for (int i = 0; i < 3; ++i) Game.Step(0.02);
    EXPECT_EQ(Sparks()->CurrentSize(), 4);
}

TEST_F(PoolGroupManagerTest, UsesTheLongestWaitingAgain) {
    SceneObject& home = Game.GetWorld().Scene().AddChild("Home");
    PooledSpark& first = Sparks().Spawn();
    EXPECT_TRUE(first.Object().IsActive());
    PooledSpark& second = Sparks().Spawn(false, &home);
    EXPECT_FALSE(second.Object().IsActive());
    EXPECT_EQ(second.Object().Parent(), &home);
    EXPECT_EQ(Sparks()->CurrentSize(), 0);
    PooledSpark& third = Sparks().Spawn(false);
    EXPECT_FALSE(third.Object().IsActive());
    EXPECT_EQ(Sparks()->GeneratedOverall(), 3);

    second.ReturnToPool();
    first.ReturnToPool();
    first.ReturnToPool();
    EXPECT_FALSE(first.Object().IsActive());
    EXPECT_EQ(Sparks()->CurrentSize(), 2);
    EXPECT_EQ(&Sparks().Spawn(), &second);
    first.RemoveFromPool();
    EXPECT_EQ(Sparks()->CurrentSize(), 0);
}

TEST_F(PoolGroupManagerTest, ForgetsWhatEndedWhileItWaited) {
    PooledSpark& spark = Sparks().Spawn();
    spark.ReturnToPool();
    spark.Object().DestroyNow();
    EXPECT_EQ(Sparks()->CurrentSize(), 1);
    EXPECT_NE(&Sparks().Spawn(), &spark);
}

TEST_F(PoolGroupManagerTest, EndsWithItsSceneAndBeginsAnew) {
    SceneObject& lasting = Game.GetWorld().Lasting().AddChild("Lasting");
    Ref<PooledSpark> spark = Sparks().Spawn(true, &lasting);
    Ref<PooledSpark> hasty = Sparks().Spawn(true, &lasting);
    Ref<PoolGroupManager> old = Manager();
    EXPECT_EQ(Ref<PoolGroupManager>(Manager()), old);
    Game.GetWorld().ReplaceScene("Next");
    hasty->ReturnToPool();
    Game.Step(0.02);
    EXPECT_FALSE(old);
    EXPECT_FALSE(hasty);
    EXPECT_EQ(Sparks()->CurrentSize(), 2);
    // Its pool has gone, so there is nowhere to return to.
    spark->ReturnToPool();
    Game.Step(0.02);
    EXPECT_FALSE(spark);
}

TEST_F(PoolGroupManagerTest, WhatNeverHadAPoolEndsWhereOthersReturn) {
    Ref<PooledSpark> spark = Game.GetWorld().Scene().AddChild("Alone").Add<PooledSpark>();
    spark->ReturnToPool();
    Game.Step(0.02);
    EXPECT_FALSE(spark);
}

TEST_F(PoolGroupManagerTest, AnswersNoneForWhatItDoesNotPool) {
    EXPECT_FALSE(Manager().FindPoolByComponent<Unpooled>());
    EXPECT_EQ(Manager().Spawn<Unpooled>(), nullptr);
}

TEST(PoolGroupManager, GivesRefillingItsShareOfAFrame) {
    for (auto [rate, milliseconds] :
         {std::pair{60.0f, 1000.0f / 60 / 5}, {144, 1000.0f / 120 / 5}, {20, 1000.0f / 30 / 5}})
        EXPECT_FLOAT_EQ(PoolGroupManager::ObjectCreationMilliseconds(PoolPriorityEnum::Medium, rate),
                        milliseconds);
}
