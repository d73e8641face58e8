/*
 * Checks how a group of pools creates, hands out, takes back and refills its objects. The fixture
 * keeps one settings object, from which GetOrCreateManager gets the current manager or makes a new
 * one, and SparkPool asks that manager for the pool of sparks. Spawn takes a waiting object or
 * creates one if none waits, ReturnToPool queues it again, and steps of the loop add objects up to
 * the minimal size. CurrentSize counts the waiting objects, not those in use.
 */
#include "engine/data/AssetField.h"
#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "engine/scene/Wiring.h"
#include "game/app/pool/PoolGroupManager.h"
#include "tests/engine/data/TestFolder.h"

#include <chrono>
#include <thread>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Returns to its pool as soon as it is deactivated.
class PooledSpark : public ComponentOf<PooledSpark>, public IPooled {
public:
    void OnDisabled() override { ReturnToPool(); }
};
REGISTER_COMPONENT(PooledSpark);
// Derives from PooledSpark, so that lookups by base class can be tested.
class Firework : public ComponentOf<Firework, PooledSpark> {};
REGISTER_COMPONENT(Firework);
// Takes longer to create than refilling may take per frame.
class PooledSmoke : public ComponentOf<PooledSmoke>, public IPooled {
public:
    void OnCreated() override { std::this_thread::sleep_for(std::chrono::milliseconds(5)); }
};
REGISTER_COMPONENT(PooledSmoke);
// None of the settings here has a pool for this class, so lookups for it must fail.
class ComponentWithoutPool : public ComponentOf<ComponentWithoutPool>, public IPooled {};

PoolSettings MakePoolSettings(const std::string& component, int initialSize, int minimalSize) {
    PoolSettings pool;
    pool.Template = std::make_shared<Template>(
        Json::Parse(R"({"Name": "Pooled", "Components": [{"Type": ")" + component + R"("}]})"));
    pool.InitialSize = initialSize;
    pool.MinimalSize = minimalSize;
    return pool;
}

PoolGroupManager& GetOrCreateManager(PoolGroupSettings& settings, Loop& game,
                                     bool doNotDestroyOnLoad = false) {
    // Static, so that it outlives the scenes of all tests, whose containers are created from it.
    static Container appServices;
    SceneObject& scene = game.GetWorld().Scene();
    // A scene gets its wiring once. After a change of scene the new one has none, so it is added
    // again here.
    if (!scene.Get<Wiring>()) scene.Add<Wiring>().GetOrCreateContainer(appServices);
    return settings.GetOrCreateManager(game.GetWorld(), doNotDestroyOnLoad);
}

struct PoolGroupManagerTest : testing::Test {
    TestFolder Folder;
    Assets Content{Folder / ""};
    Loop Game{Workers::Mode::Repeatable};
    PoolGroupSettings Settings;

    PoolGroupManagerTest() { Settings.Pools = {MakePoolSettings("PooledSpark", 2, 4)}; }
    PoolGroupManager& Manager() { return GetOrCreateManager(Settings, Game); }
    // Looks the pool up anew on every call, so after a change of scene it gives the pool of the
    // new manager.
    Pool<PooledSpark> SparkPool() { return Manager().FindPoolByComponent<PooledSpark>(); }
};

}  // namespace

TEST_F(PoolGroupManagerTest, AddsOneObjectPerFrame) {
    EXPECT_EQ(SparkPool()->CurrentSize(), 2);
    Game.Step(0.02);
    EXPECT_EQ(SparkPool()->CurrentSize(), 3);
    // One more step would be enough to get from 3 to 4. The other two show that refilling stops at
    // the minimal size.
    for (int i = 0; i < 3; ++i) Game.Step(0.02);
    EXPECT_EQ(SparkPool()->CurrentSize(), 4);
}

TEST_F(PoolGroupManagerTest, MayOutliveTheScene) {
    PoolGroupManager& manager = GetOrCreateManager(Settings, Game, true);
    Game.GetWorld().StartEmptyScene("Next");
    // Manager() asks for a manager that ends with its scene, but must get the existing one, which
    // has survived the change.
    EXPECT_EQ(&Manager(), &manager);
    SparkPool().Spawn();
    EXPECT_EQ(SparkPool()->CurrentSize(), 1);
}

TEST_F(PoolGroupManagerTest, ReusesTheObjectThatHasWaitedLongest) {
    SceneObject& home = Game.GetWorld().Scene().AddChild("Home");
    PooledSpark& first = SparkPool().Spawn();
    EXPECT_TRUE(first.Object().IsActive());
    // With false, the object is handed out inactive, and the caller has to activate it.
    PooledSpark& second = SparkPool().Spawn(false, &home);
    EXPECT_FALSE(second.Object().IsActive());
    EXPECT_EQ(second.Object().Parent(), &home);
    EXPECT_EQ(SparkPool()->CurrentSize(), 0);
    // Both initial objects are in use, so this one has to be created, which makes three overall.
    PooledSpark& third = SparkPool().Spawn(false);
    EXPECT_FALSE(third.Object().IsActive());
    EXPECT_EQ(SparkPool()->GeneratedOverall(), 3);

    second.ReturnToPool();
    first.ReturnToPool();
    // Returning an object twice must not queue it twice, or it could be handed out to two users at
    // once.
    first.ReturnToPool();
    EXPECT_FALSE(first.Object().IsActive());
    EXPECT_EQ(SparkPool()->CurrentSize(), 2);
    // The second spark was returned before the first, so it comes out first.
    EXPECT_EQ(&SparkPool().Spawn(), &second);
    // The first spark was the last one waiting, and taking it out leaves the pool empty.
    first.RemoveFromPool();
    EXPECT_EQ(SparkPool()->CurrentSize(), 0);
}

TEST_F(PoolGroupManagerTest, LogsMisuseOnlyIfAsked) {
    std::string loggedText;
    // 17 characters are just enough to tell "Trying to remove " from "Trying to return ".
    int listener = Log::Listen([&](const LogLine& line) { loggedText += line.Text.substr(0, 17) + "|"; });
    PooledSpark& spark = SparkPool().Spawn();
    for (bool isLogging : {false, true}) {
        SparkPool()->LogPerformance = isLogging;
        // Two of these calls are mistakes. The first removes a spark that isn't waiting in its pool, and the
        // third returns one that already is.
        spark.RemoveFromPool();
        spark.ReturnToPool();
        spark.ReturnToPool();
        // Takes the spark out again, so the second round starts from the same state as the first.
        spark.RemoveFromPool();
    }
    Log::StopListening(listener);
    EXPECT_EQ(loggedText, "Trying to remove |Trying to return |");
}

TEST_F(PoolGroupManagerTest, ReusedObjectsArePlacedLikeNewOnes) {
    SceneObject& distantParent = Game.GetWorld().Scene().AddChild("Away");
    distantParent.SetLocalPosition({50, 0, 0});
    // The pool starts with two objects and hands out the longest waiting one, so two rounds move
    // both. Whichever comes next has been used before.
    for (int i = 0; i < 2; ++i) {
        PooledSpark& spark = SparkPool().Spawn(true, &distantParent);
        spark.Object().SetPosition({7, 8, 9});
        spark.Object().SetLocalRotation(90);
        spark.Object().SetLocalScale({2, 2});
        spark.ReturnToPool();
    }
    SceneObject& reusedObject = SparkPool().Spawn().Object();
    // Without a parent of its own, a spawned object goes below the manager, not where it was last.
    EXPECT_EQ(reusedObject.Parent(), &Manager().Object());
    EXPECT_EQ(reusedObject.LocalPosition(), Vector3());
    EXPECT_EQ(reusedObject.LocalRotation(), 0);
    EXPECT_EQ(reusedObject.LocalScale(), Vector2(1, 1));
}

TEST_F(PoolGroupManagerTest, ManagersAreNamedAfterTheirAsset) {
    // The asset is empty, so the name can only come from its file.
    Folder.Write("pools/Sparks.json", "{}");
    EXPECT_EQ(GetOrCreateManager(*Content.Load<PoolGroupSettings>("pools/Sparks"), Game).Object().Name(),
              "Sparks");
}

TEST_F(PoolGroupManagerTest, PoolsAreFoundByTheirBaseClassToo) {
    // The Firework pool is listed first and would fit a PooledSpark too. The exact class must
    // still win.
    Settings.Pools = {MakePoolSettings("Firework", 1, 1), MakePoolSettings("PooledSpark", 1, 1)};
    EXPECT_EQ(&Manager().Spawn<Firework>()->Type(), &TypeOf<Firework>());
    EXPECT_EQ(&Manager().Spawn<PooledSpark>()->Type(), &TypeOf<PooledSpark>());
    PoolGroupSettings fireworkSettings;
    fireworkSettings.Pools = {MakePoolSettings("Firework", 1, 1)};
    // This group has no pool for PooledSpark itself, so the one of the derived class is found.
    EXPECT_TRUE(GetOrCreateManager(fireworkSettings, Game).FindPoolByComponent<PooledSpark>());
}

TEST_F(PoolGroupManagerTest, SkipsObjectsDestroyedWhileWaiting) {
    PooledSpark &destroyedNow = SparkPool().Spawn(), &destroyedLater = SparkPool().Spawn();
    for (PooledSpark* spark : {&destroyedNow, &destroyedLater}) spark->ReturnToPool();
    destroyedNow.Object().DestroyNow();
    // Destroy takes effect later, so this spark still exists while it is in the queue. It must be
    // skipped all the same.
    destroyedLater.Object().Destroy();
    EXPECT_NE(&SparkPool().Spawn(), &destroyedLater);
    EXPECT_EQ(SparkPool()->CurrentSize(), 0);
}

TEST_F(PoolGroupManagerTest, EndsWithItsSceneAndIsCreatedAgain) {
    SceneObject& persistentParent = Game.GetWorld().PersistentRoot().AddChild("Lasting");
    // The parent is persistent, so these sparks survive the change of scene that ends their pool.
    // The references turn false once their objects are destroyed.
    Ref<PooledSpark> returnedLate = SparkPool().Spawn(true, &persistentParent);
    Ref<PooledSpark> returnedEarly = SparkPool().Spawn(true, &persistentParent);
    Ref<PoolGroupManager> old = Manager();
    EXPECT_EQ(Ref<PoolGroupManager>(Manager()), old);
    Game.GetWorld().StartEmptyScene("Next");
    // The pool still exists, but its scene has ended.
    returnedEarly->ReturnToPool();
    Game.Step(0.02);
    EXPECT_FALSE(old);
    EXPECT_FALSE(returnedEarly);
    // A new manager was created for the new scene, with its initial size of 2.
    EXPECT_EQ(SparkPool()->CurrentSize(), 2);
    // The old pool no longer exists.
    returnedLate->ReturnToPool();
    Game.Step(0.02);
    EXPECT_FALSE(returnedLate);
}

TEST_F(PoolGroupManagerTest, ObjectsWithoutAPoolAreDestroyedInsteadOfReturned) {
    Ref<PooledSpark> spark = Game.GetWorld().Scene().AddChild("Alone").Add<PooledSpark>();
    spark->ReturnToPool();
    Game.Step(0.02);
    EXPECT_FALSE(spark);
}

TEST_F(PoolGroupManagerTest, FindsNoPoolForOtherClasses) {
    EXPECT_FALSE(Manager().FindPoolByComponent<ComponentWithoutPool>());
    // Callers have to expect null for a class without a pool.
    EXPECT_EQ(Manager().Spawn<ComponentWithoutPool>(), nullptr);
}

TEST(PoolGroupManager, SlowObjectsPostponeOthersExceptInRepeatableRuns) {
    // With threads, the 5 ms that the smoke takes use up the frame's share, and the spark has to
    // wait. Repeatable runs ignore the clock, so that their results don't depend on the speed of
    // the machine.
    for (auto [mode, countAfterFirstFrame] :
         {std::pair{Workers::Mode::Threads, 0}, {Workers::Mode::Repeatable, 1}}) {
        Assets content("assets");
        Loop game(mode);
        PoolGroupSettings settings;
        settings.Pools = {MakePoolSettings("PooledSmoke", 0, 1), MakePoolSettings("PooledSpark", 0, 1)};
        PoolGroupManager& manager = GetOrCreateManager(settings, game);
        game.Step(0.02);
        EXPECT_EQ(manager.FindPoolByComponent<PooledSpark>()->CurrentSize(), countAfterFirstFrame);
        game.Step(0.02);
        EXPECT_EQ(manager.FindPoolByComponent<PooledSpark>()->CurrentSize(), 1);
    }
}

// Medium priority gets a fifth of a frame. The frame rate is clamped to 30 to 120 per second.
TEST(PoolGroupManager, RefillingGetsItsShareOfAFrame) {
    // At 60 frames per second this is 16.67 / 5 = 3.33 ms. 144 counts as 120 and gives 1.67 ms,
    // and 20 counts as 30 and gives 6.67 ms.
    for (auto [frameRate, milliseconds] :
         {std::pair{60.0f, 1000.0f / 60 / 5}, {144, 1000.0f / 120 / 5}, {20, 1000.0f / 30 / 5}})
        EXPECT_FLOAT_EQ(PoolGroupManager::MaxRefillMilliseconds(PoolPriorityEnum::Medium, frameRate),
                        milliseconds);
}
