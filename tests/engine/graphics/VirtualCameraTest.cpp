/*
 * Tests how the main camera takes its view from virtual cameras: following with damping, shaking,
 * staying inside an outline and choosing by priority. The fixture builds a game with a hero, a
 * main camera with its brain, and a virtual camera that follows the hero. The tests change these
 * objects, step the game and compare the resulting view.
 */
#include "engine/graphics/Camera.h"
#include "engine/graphics/CameraBrain.h"
#include "engine/physics/PolygonCollider.h"
#include "engine/scene/Loop.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// The view is 16 units wide and 9 high.
struct VirtualCameraTest : testing::Test {
    SceneObject& Add(const char* name) { return Game.GetWorld().Scene().AddChild(name); }
    VirtualCamera& AddVirtualCamera() {
        auto& virtualCamera = Add("HeroCamera").Add<VirtualCamera>();
        virtualCamera.Follow = Hero;
        virtualCamera.OrthographicSize = 4.5f;
        return virtualCamera;
    }
    Vector2 PositionAfter(double seconds = 0.02) {
        Game.Step(seconds);
        return MainCamera.View().Position;
    }
    void ExpectPosition(Vector2 position) {
        EXPECT_LT(Distance(PositionAfter(), position), 0.01f)
            << PositionAfter().X << " " << PositionAfter().Y;
    }

    // The order of these fields matters: the later ones add objects to Game, and
    // AddVirtualCamera() reads Hero.
    Loop Game{Workers::Mode::Repeatable};
    SceneObject& Hero = Add("Hero");
    Camera& MainCamera = Add("Camera").Add<Camera>();
    CameraBrain& Brain = MainCamera.Object().Add<CameraBrain>();
    VirtualCamera& HeroCamera = AddVirtualCamera();
};

TEST_F(VirtualCameraTest, FollowsAtTheSameDistanceAtEveryFrameRateAndSnapsOnRequest) {
    HeroCamera.DampingSeconds = 1;
    HeroCamera.Offset = {0, 2};
    Hero.SetPosition({3, 0});
    // The first frame goes straight to the hero plus the offset, without damping.
    EXPECT_EQ(PositionAfter(), (Vector2{3, 2}));
    float lastDistance = 0;
    for (int i = 0; i < 400; ++i) {
        // One frame in three is three times as long, while the hero keeps a speed of 6 units per
        // second.
        double seconds = i % 3 ? 0.01 : 0.03;
        Hero.SetPosition(Hero.Position() + Vector3{static_cast<float>(6 * seconds), 0});
        float distance = Hero.Position().X - PositionAfter(seconds).X;
        // By now about 5 seconds have passed, five times the damping time, so the distance has
        // settled.
        if (i > 300) {
            EXPECT_NEAR(distance, lastDistance, 0.002f);
        }
        lastDistance = distance;
    }
    // A camera without damping would pass the check above with a distance of 0.
    EXPECT_GT(lastDistance, 0.5f);
    Hero.SetPosition({-100, 0});
    EXPECT_GT(PositionAfter().X, 0);
    HeroCamera.Snap();
    EXPECT_EQ(PositionAfter(), (Vector2{-100, 2}));
    // The camera still reaches the hero while the game is paused, and stays there when he is gone.
    Game.Time().SetTimeScale(0);
    Hero.SetPosition({-90, 0});
    for (int i = 0; i < 100; ++i) PositionAfter();
    ExpectPosition({-90, 2});
    Hero.DestroyNow();
    ExpectPosition({-90, 2});
}

TEST_F(VirtualCameraTest, ReturnsToItsPlaceAfterAShake) {
    ExpectPosition({0, 0});
    HeroCamera.ShakeOffset = {0.1f, 0};
    // Further frames must not add the offset up to 0.2 and 0.3.
    for (int i = 0; i < 3; ++i) ExpectPosition({0.1f, 0});
    HeroCamera.ShakeOffset = {};
    EXPECT_EQ(PositionAfter(), Vector2());
}

TEST_F(VirtualCameraTest, ShowsNothingBeyondItsOutline) {
    SceneObject& frame = Add("Frame");
    auto& outline = frame.Add<PolygonCollider>();
    outline.SetEnabled(false);
    HeroCamera.Confiner = outline;
    HeroCamera.DampingSeconds = 0;
    // Half the view is 8 by 4.5 units, so the first outline allows centres with x from 8 to 32 and
    // y from 4.5 to 15.5. In the rhombus, a corner at x = 8 may rise to 20 * (1 - 8 / 40) = 16,
    // which puts the centre at 11.5.
    struct {
        std::vector<Vector2> Points;
        Vector2 Hero, ViewCenter;
    } cases[] = {
        {{{0, 0}, {0, 20}, {40, 20}, {40, 0}}, {1, 30}, {8, 15.5f}},
        {{{0, 0}, {0, 20}, {40, 20}, {40, 0}}, {20, 10}, {20, 10}},
        // Outlines as wide as the view, and narrower.
        {{{0, 0}, {0, 20}, {16, 20}, {16, 0}}, {3, 7}, {8, 7}},
        {{{0, 0}, {0, 20}, {10, 20}, {10, 0}}, {3, 0}, {5, 4.5f}},
        // A rhombus: the view's corners touch its slanted sides.
        {{{0, -20}, {-40, 0}, {0, 20}, {40, 0}}, {0, 30}, {0, 11.5f}},
        {{{0, -20}, {-40, 0}, {0, 20}, {40, 0}}, {50, 0}, {23, 0}},
    };
    for (auto& [points, hero, viewCenter] : cases) {
        outline.SetPoints(points);
        Hero.SetPosition(hero);
        ExpectPosition(viewCenter);
    }
    // A disabled collider collides with nothing, but still knows its shape.
    EXPECT_TRUE(outline.Contains({40, 0}));
    EXPECT_TRUE(outline.Contains(outline.NearestPoint({30, 30})));
    EXPECT_FALSE(outline.Contains({30, 30}));
}

TEST_F(VirtualCameraTest, ShowsTheCameraWithTheHighestPriority) {
    VirtualCamera& stillCamera = AddVirtualCamera();
    stillCamera.Follow = nullptr;
    stillCamera.Object().SetPosition({70, 7});
    stillCamera.OrthographicSize = 2;
    // No priority has been set yet, and the camera added last is shown.
    ExpectPosition({70, 7});
    EXPECT_EQ(MainCamera.OrthographicSize, 2);
    HeroCamera.Priority = 1;
    ExpectPosition({0, 0});
    HeroCamera.SetEnabled(false);
    ExpectPosition({70, 7});
    stillCamera.Object().DestroyNow();
    // With one camera disabled and the other destroyed, the view stays where it was.
    ExpectPosition({70, 7});
    EXPECT_EQ(Brain.ShownCamera(), nullptr);
    Hero.SetPosition({9, 9});
    HeroCamera.SetEnabled(true);
    ExpectPosition({9, 9});
}

}  // namespace
