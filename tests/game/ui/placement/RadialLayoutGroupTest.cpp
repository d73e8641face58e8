/*
 * Places children around a ring and compares their angles. `Arrange` builds a new scene for each
 * call, lets the layout run for one frame and turns the resulting positions back into whole
 * degrees, in the order of the children. It also checks their distance from the center, so the
 * test itself only lists angles.
 */
#include "engine/scene/Loop.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "game/ui/placement/RadialLayoutGroup.h"

#include <cmath>

#include <gtest/gtest.h>

using namespace Quarro;

// Arranges `count` children, and returns their angles in degrees.
static std::vector<int> Arrange(int count, const RadialLayoutGroup::Settings& settings) {
    Loop game(Workers::Mode::Repeatable);
    SceneObject& scene = game.GetWorld().Scene();
    scene.Add<Canvas>();
    SceneObject& object = scene.AddChild("Ring");
    object.Add<UiRect>();
    for (int i = 0; i < count; ++i) object.AddChild("Child").Add<UiRect>();
    auto& group = object.Add<RadialLayoutGroup>();
    group.SetValues(settings);
    // The children are arranged during the frame, so their positions can't be read before it.
    game.Step(0.02);
    std::vector<int> angles;
    for (std::size_t i = 0; i < object.ChildCount(); ++i) {
        Vector2 position = UiRect::Of(object.Child(i))->AnchoredPosition();
        // Each child is on the circle, unless it is the only one and is placed in the center.
        EXPECT_NEAR(position.Length(), count == 1 && settings.PlaceSingleInCenter ? 0 : settings.Radius,
                    0.01);
        // `atan2` gives -180 to 180 degrees. Adding 360 before the remainder makes this 0 to 359:
        // -90 becomes 270.
        angles.push_back(
            static_cast<int>(std::lround(std::atan2(position.Y, position.X) * 180 / M_PI) + 360) % 360);
    }
    return angles;
}

// In the case with the arc of 180 degrees, the last child is at 60, and the others divide the way
// there evenly: 60 / 2 = 30 degrees between neighbors.
TEST(RadialLayoutGroupTest, SpreadsChildrenOverACircleOrAnArc) {
    EXPECT_EQ(Arrange(4, {.Radius = 100}), (std::vector{0, 90, 180, 270}));
    EXPECT_EQ(Arrange(4, {.Radius = 100, .Clockwise = true}), (std::vector{0, 270, 180, 90}));
    // The last of three children is a third of a circle before the end of the arc: at 180 - 120 degrees.
    EXPECT_EQ(Arrange(3, {.Radius = 100, .MaxAngle = 180}), (std::vector{0, 30, 60}));
    EXPECT_EQ(Arrange(1, {.Radius = 100, .StartAngle = 45}), std::vector{45});
    EXPECT_EQ(Arrange(1, {.Radius = 100, .PlaceSingleInCenter = true}), std::vector{0});
}
