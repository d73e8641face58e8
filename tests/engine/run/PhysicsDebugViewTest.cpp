#include "engine/graphics/Camera.h"
#include "engine/graphics/Window.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/run/PhysicsDebugView.h"
#include "engine/scene/Loop.h"
#include "engine/scripts/ScriptRequests.h"

#include <gtest/gtest.h>

namespace Engine {

TEST(PhysicsDebugViewTest, ShowsShapesAndRaysWhileItIsOn) {
    Window screen(Window::Kind::Offscreen, {.Size = {100, 100}});
    Loop game;
    World& world = game.GetWorld();
    world.Scene().AddChild("Eye").Add<Camera>();
    auto& box = world.Scene().AddChild("Box").Add<BoxCollider>();
    box.SetSize({4, 4});
    box.SetTrigger(true);
    world.System<PhysicsDebugView>();
    Subscription rayCaster = game.FixedStep.Subscribe([&] {
        PhysicsHit hit[1];
        world.System<Physics>().RayCast({-5, 0}, {1, 0}, 10, hit);
    });
    // Returns the colours of three points, as y (yellow), r (red) or . (neither): on the box's left edge, on
    // the ray that hits this edge, and inside the box, where the ray no longer goes.
    auto drawAndReadColors = [&] {
        game.Step(0.02);
        Bitmap picture = screen.TakeScreenshot();
        std::string colors;
        for (Vector2Int point : {Vector2Int{30, 40}, {20, 50}, {50, 50}}) {
            const std::uint8_t* pixel = picture.At(point.X, point.Y);
            colors += pixel[0] < 100 ? '.' : pixel[1] > 150 ? 'y' : 'r';
        }
        return colors;
    };
    EXPECT_EQ(drawAndReadColors(), "...");
    world.System<ScriptRequests>().Ask("shapes");
    EXPECT_EQ(drawAndReadColors(), "yr.");
    world.System<ScriptRequests>().Ask("shapes");
    EXPECT_EQ(drawAndReadColors(), "...");
}

}  // namespace Engine
