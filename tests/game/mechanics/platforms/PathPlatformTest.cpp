#include "engine/data/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/items/mechanics/GroundMechanicsItems.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/level/bodies/ManualPhysicsBody.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/platforms/PathPlatformMechanicsObject.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// The game's own platforms, which move at 1 cell per second. Paths are relative to (0, 0).
struct PathPlatformTest : testing::Test {
    Assets Content{"assets"};
    App Game;
    Container Services;
    MechanicsContextModel Context;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();

    PathPlatformTest() { Services.Bind<MechanicsContextModel>().To(Context); }
    PathPlatformMechanicsObject& Add(std::vector<Vector2> path, const char* count = "1",
                                     const char* offset = "0") {
        return Add(Assets::Current().Load<MechanicsItem>("items/mechanics/Platform"), std::move(path), count,
                   offset);
    }
    PathPlatformMechanicsObject& Add(std::shared_ptr<const MechanicsItem> item, std::vector<Vector2> path,
                                     const char* count = "1", const char* offset = "0") {
        auto platformTemplate = Assets::Current().Load<Template>("objects/platforms/Platform");
        auto& object = platformTemplate->Instantiate(Scene, Services).Need<PathPlatformMechanicsObject>();
        BasicObjectData data;
        auto& parameters = data.Parameters.emplace();
        parameters.Add("Path", CurveObjectParameter::Serialize(Paths::Curve(std::move(path))));
        parameters.Add("Platforms", count);
        parameters.Add("Time Offset", offset);
        object.Configure(std::move(item), data, std::make_shared<MechanicsVisualItem>());
        return object;
    }
    // Returns the bodies of the platforms, in order.
    std::vector<Rigidbody*> Platforms() {
        std::vector<Rigidbody*> bodies;
        Scene.ForEachBelow<PathPlatform>(
            false, [&bodies](PathPlatform& platform) { bodies.push_back(platform.Bodies[0].Get()); });
        return bodies;
    }
    Rigidbody& AddBox(Vector2 position, BodyTypeEnum type) {
        SceneObject& box = Scene.AddChild("Box");
        box.SetPosition(position);
        auto& body = box.Add<Rigidbody>();
        body.SetSettings({.BodyType = type, .Mass = 5});
        box.Add<BoxCollider>();
        return body;
    }
    void Run(double seconds) {
        // Each frame is slightly longer than a fixed step, so it always includes one.
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.0200001);
    }
};

// How far the path is above the object's position: the item's `VerticalOffset`.
constexpr float PathVerticalOffset = 0.41f;

}  // namespace

TEST_F(PathPlatformTest, LiftOccupiesItsShaftAndCarriesObjects) {
    auto& lift = Add({{0, 0}, {0, 3}});
    Rigidbody& platform = *Platforms().at(0);
    EXPECT_FALSE(platform.Settings().IsSimulated);
    // The lift takes up three columns: it is two cells long, and centred on a cell.
    EXPECT_EQ(lift.Cells().Value().size(), 12u);
    EXPECT_TRUE(lift.IsInCell({1, 3}) && !lift.IsInCell({2, 0}) && !lift.IsInCell({0, 4}));
    lift.GridPosition.Set({0.5f, 0});
    EXPECT_EQ(lift.Cells().Value().size(), 8u);
    lift.GridPosition.Set({0, 0});
    lift.StartSimulation();
    Rigidbody& box = AddBox({0, 1.05f}, BodyTypeEnum::Dynamic);
    Run(2.5);
    EXPECT_NEAR(platform.Position().Y, 2.5f + PathVerticalOffset, 0.05f);
    EXPECT_NEAR(box.Position().Y, 3.5f, 0.07f);
    Run(2.5);
    EXPECT_NEAR(platform.Position().Y, 1 + PathVerticalOffset, 0.1f);
    EXPECT_NEAR(box.Position().Y, 2, 0.1f);
}

TEST_F(PathPlatformTest, RidersStayOnATurningLiftAndCanJump) {
    Add({{0, 0}, {0, 3}}).StartSimulation();
    Rigidbody& platform = *Platforms().at(0);
    Rigidbody& dog = AddBox({0, 1.05f}, BodyTypeEnum::Dynamic);
    dog.Object().Add<ManualPhysicsBody>();
    Held<CPhysicsBody> dogBody(CPhysicsBody::TryGet(dog));
    dogBody->ManualVelocityControl.Set({.Horizontal = true});
    Run(2);
    const float standingHeight = dog.Position().Y - platform.Position().Y;
    for (float walkingSpeed : {0.0f, 0.5f}) {
        float maxGap = 0;
        for (int step = 0; step < 100; ++step) {
            dogBody->TargetVelocityRelative.Set({step % 20 < 10 ? walkingSpeed : -walkingSpeed, 0});
            Run(0.02);
            maxGap = std::max(maxGap, dog.Position().Y - platform.Position().Y - standingHeight);
        }
        EXPECT_LT(platform.Position().Y, 2.5f);
        // Any higher above the lift, Pelko would start to fall: `WorldContextScanner` would find no ground.
        EXPECT_LT(maxGap, 0.04f) << walkingSpeed;
        if (walkingSpeed == 0) Run(2);
    }

    const float startY = dog.Position().Y;
    CPushReceiver::TryGet(dog)->ApplyVelocity.Execute({0, 5});
    Run(0.3);
    EXPECT_GT(dog.Position().Y - startY, 0.95f);
}

TEST_F(PathPlatformTest, WaitsForObstacles) {
    Add({{0, 0}, {0, 5}}).StartSimulation();
    Rigidbody& platform = *Platforms().at(0);
    Rigidbody& roof = AddBox({0, 2.5f}, BodyTypeEnum::Static);
    float highestY = 0;
    for (int i = 0; i < 400; ++i) {
        Run(0.02);
        highestY = std::max(highestY, platform.Position().Y);
    }
    // The platform's top gets no higher than the underside of the roof, which is at 2. The top is 0.09 above
    // the platform's position.
    EXPECT_NEAR(highestY, 2 - 0.09f, 0.03f);
    EXPECT_GT(platform.Position().Y, 1.5f);
    roof.Object().DestroyNow();
    Run(3);
    EXPECT_GT(platform.Position().Y, 3.5f);
}

TEST_F(PathPlatformTest, BlockedLiftRollsBackAndTriesAgain) {
    auto item = std::make_shared<PathPlatformMechanicsItem>();
    item->Velocity = 2;
    item->RollBackCurve = Curve::Line(0, -0.5f, 1, -0.5f);
    auto& lift = Add(item, {{0, 0}, {0, 9}});
    lift.StartSimulation();
    Rigidbody& platform = *Platforms().at(0);
    Run(3);
    const float blockedY = platform.Position().Y;
    lift.BlockMovement();
    // The lift moves back one cell, forward again to 0.2 before the obstacle, and back once more.
    Run(1);
    EXPECT_NEAR(platform.Position().Y, blockedY - 1, 0.07f);
    Run(0.4);
    EXPECT_NEAR(platform.Position().Y, blockedY - 0.2f, 0.07f);
    Run(0.5);
    EXPECT_NEAR(platform.Position().Y, blockedY - 0.7f, 0.15f);
    // The way is free now, but the lift first finishes moving back.
    lift.UnblockMovement();
    Run(0.5);
    EXPECT_NEAR(platform.Position().Y, blockedY - 1.2f, 0.15f);
    Run(1.5);
    EXPECT_NEAR(platform.Position().Y, blockedY + 1.8f, 0.2f);
}

TEST_F(PathPlatformTest, NeverPushesObjectsThroughTheFloor) {
    Add({{0, 3}, {0, 0}}).StartSimulation();
    Rigidbody& platform = *Platforms().at(0);
    for (float x : {-1.0f, 0.0f, 1.0f}) AddBox({x, -1}, BodyTypeEnum::Static);
    Rigidbody& box = AddBox({0.3f, 0}, BodyTypeEnum::Dynamic);
    float lowestPlatformY = 9, lowestBoxY = 9;
    for (int i = 0; i < 1500; ++i) {
        Run(0.02);
        lowestPlatformY = std::min(lowestPlatformY, platform.Position().Y);
        lowestBoxY = std::min(lowestBoxY, box.Position().Y);
    }
    EXPECT_NEAR(lowestBoxY, 0, 0.05f);
    EXPECT_GT(lowestPlatformY, 0.6f);
}

TEST_F(PathPlatformTest, PlatformsOnOnePathAreEvenlySpaced) {
    auto& row = Add({{0, 0}, {2.5f, 0}}, "5", "2");
    row.StartSimulation();
    // Only two of the five platforms fit: each needs a cell of the path.
    ASSERT_EQ(Platforms().size(), 2u);
    // The offset of two seconds moves the platforms 1.25 cells to the end of the path, and 0.75 back.
    EXPECT_NEAR(Platforms()[0]->Position().X, 0.5f, 0.01f);
    EXPECT_NEAR(Platforms()[1]->Position().X, 1.75f, 0.01f);

    auto& count = static_cast<IntObjectParameter&>(*row.Parameters.Get("Platforms"));
    count.IntValue.Set(1);
    Run(0.1);
    ASSERT_EQ(Platforms().size(), 1u);
    row.Object().DestroyNow();

    // On a closed path, the platforms never turn back.
    Add({{0, 0}, {2, 0}, {2, 2}, {0, 2}, {0, 0}}, "4").StartSimulation();
    Run(1);
    const auto platforms = Platforms();
    ASSERT_EQ(platforms.size(), 4u);
    const Vector2 positions[] = {{1, 0}, {2, 1}, {1, 2}, {0, 1}};
    for (int i = 0; i < 4; ++i)
        EXPECT_LT(Distance(platforms[i]->Position(), positions[i] + Vector2(0, PathVerticalOffset)), 0.06f);
    Run(8);
    EXPECT_LT(Distance(platforms[0]->Position(), Vector2(1, PathVerticalOffset)), 0.1f);
}
