#include "engine/scene/SceneObject.h"
#include "game/content/views/PartsByPlacementViewTransformer.h"
#include "game/content/views/PositionByPlacementViewTransformer.h"

#include <gtest/gtest.h>

using namespace Quarro;

TEST(ViewTransformersTest, PlacementIsARoughViewOfTheRotation) {
    struct {
        int Rotation;
        bool FlipY;
        ViewPlacement Placement;
    } cases[] = {
        {0, true, ViewPlacement::Normal},          {10, true, ViewPlacement::UpsideDown},
        {10, false, ViewPlacement::Normal},        {90, false, ViewPlacement::CounterClockwiseSide},
        {-90, true, ViewPlacement::ClockwiseSide}, {135, false, ViewPlacement::UpsideDown},
        {180, true, ViewPlacement::Normal},        {-180, false, ViewPlacement::UpsideDown},
    };
    for (const auto& each : cases)
        EXPECT_EQ(ToPlacement({.FlipY = each.FlipY, .Rotation = each.Rotation}), each.Placement)
            << each.Rotation;
}

TEST(ViewTransformersTest, PartsMoveAndShowByPlacement) {
    SceneObject object;
    SceneObject& lamp = object.AddChild("Lamp");
    lamp.SetLocalPosition({0, 1});
    auto& positions = object.Add<PositionByPlacementViewTransformer>();
    positions.Root = lamp;
    positions.Overrides = {{ViewPlacement::AnySide, {2, 2}}, {ViewPlacement::ClockwiseSide, {3, 3}}};
    auto& parts = object.Add<PartsByPlacementViewTransformer>();
    parts.Parts = {{lamp, {ViewPlacement::Normal, ViewPlacement::ClockwiseSide}}};
    auto show = [&](int rotation) {
        positions.Show({.Rotation = rotation});
        parts.Show({.Rotation = rotation});
    };

    show(-90);
    EXPECT_EQ(lamp.LocalPosition(), Vector3(3, 3));
    EXPECT_TRUE(lamp.IsActiveSelf());
    show(90);
    EXPECT_EQ(lamp.LocalPosition(), Vector3(2, 2));
    EXPECT_FALSE(lamp.IsActiveSelf());
    show(0);
    EXPECT_EQ(lamp.LocalPosition(), Vector3(0, 1));
    EXPECT_TRUE(lamp.IsActiveSelf());
}
