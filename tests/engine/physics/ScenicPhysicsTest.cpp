#include "engine/physics/BoxCollider.h"
#include "engine/physics/ScenicPhysics.h"
#include "engine/scene/Loop.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

// Logs what its object touches: "+floor;" when a contact begins, "-floor;" when it ends.
struct TouchLogger : ComponentOf<TouchLogger> {
    std::string Log;
    void OnCollisionEnter(const Collision& collision) override {
        std::array<ContactPoint, 4> points;
        const auto contacts = collision.Contacts(points);
        Log += "+" + collision.Other.Object().Name();
        if (!contacts.empty() && contacts[0].Normal.Y > 0.99f) Log += " below";
        Log += ";";
    }
    void OnCollisionExit(const Collision& collision) override {
        Log += "-" + collision.Other.Object().Name() + ";";
    }
};

struct ScenicPhysicsTest : testing::Test {
    Loop Game{Workers::Mode::Repeatable};
    Physics& GamePhysics = Game.GetWorld().System<Physics>();
    Physics& SceneryPhysics = Game.GetWorld().System<ScenicPhysics>();

    SceneObject& Add(const std::string& name, Vector2 position) {
        SceneObject& object = Game.GetWorld().Scene().AddChild(name);
        object.SetPosition(position);
        object.Add<BoxCollider>();
        object.Add<TouchLogger>();
        return object;
    }
    // Adds a pot that hangs in the air until `SetKinematic(false)` lets it fall.
    SceneObject& AddPot(Vector2 position) {
        SceneObject& pot = Add("pot", position);
        pot.Add<ScenicBody>().SetKinematic(true);
        return pot;
    }
    void RunSteps(int steps) {
        while (steps-- > 0) Game.Step(0.02);
    }
};

TEST_F(ScenicPhysicsTest, BodiesFallOntoTheGamesGroundWithoutAffectingTheGame) {
    SceneObject& floor = Add("floor", {0, 0});
    SceneObject& cellar = Add("cellar", {0, -3});
    SceneObject& crate = Add("crate", {0.2f, 1});
    crate.Add<Rigidbody>();
    SceneObject& pot = AddPot({0, 2.5f});
    RunSteps(50);
    EXPECT_EQ(pot.Position().Y, 2.5f);
    floor.Need<TouchLogger>().Log.clear();
    crate.Need<TouchLogger>().Log.clear();
    const std::size_t bodyCount = GamePhysics.Bodies().size();

    pot.Need<ScenicBody>().SetKinematic(false);
    RunSteps(100);
    EXPECT_NEAR(pot.Position().Y, 1, 0.02f);
    EXPECT_EQ(pot.Need<TouchLogger>().Log, "+floor below;");
    // Without the floor's collider, the pot falls on to the cellar.
    floor.Need<BoxCollider>().SetEnabled(false);
    RunSteps(100);
    EXPECT_NEAR(pot.Position().Y, -2, 0.02f);
    EXPECT_EQ(pot.Need<TouchLogger>().Log, "+floor below;-floor;+cellar below;");

    EXPECT_EQ(floor.Need<TouchLogger>().Log, "-crate;");
    EXPECT_EQ(cellar.Need<TouchLogger>().Log, "+crate;");
    EXPECT_EQ(crate.Need<TouchLogger>().Log, "-floor;+cellar below;");
    EXPECT_EQ(GamePhysics.Bodies().size(), bodyCount);
}

TEST_F(ScenicPhysicsTest, KeepsNoGroundAndMovesBodiesAtOnceWhileNothingFalls) {
    Add("floor", {0, 0});
    SceneObject& pot = AddPot({0, 1.2f});
    pot.Need<ScenicBody>().SetKinematic(false);
    RunSteps(10);
    EXPECT_EQ(SceneryPhysics.Bodies().size(), 2u);  // the pot, and the copy of the floor
    // The game's ground may be destroyed at any time.
    Game.GetWorld().Scene().Child(0).DestroyNow();
    pot.DestroyNow();
    RunSteps(2);
    EXPECT_EQ(SceneryPhysics.Bodies().size(), 0u);
    // While nothing falls, a pot's body follows at once when code moves the pot.
    SceneObject& other = AddPot({0, 3});
    RunSteps(5);
    other.SetPosition({0.5f, 3});
    EXPECT_EQ(other.Need<ScenicBody>().Position(), Vector2(0.5f, 3));
}

}  // namespace
}  // namespace Engine
