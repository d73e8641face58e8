/*
 * Checks how the rotation and flips of a placed object become a ViewPlacement, and how that
 * placement moves parts, hides them or swaps their sprites. The first two tests use plain values
 * and a bare SceneObject. The fixture tests load an item from the assets, instantiate its template
 * into the scene of the game's world and configure the result. After that they set Transformations
 * on one and the same object again and again, so a look must also be undone correctly when the
 * next one comes.
 */
#include "engine/data/AssetField.h"
#include "engine/data/Assets.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/objects/DecorationObject.h"
#include "game/content/views/PartsByPlacementViewTransformer.h"
#include "game/content/views/PositionByPlacementViewTransformer.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Places decorations from the game's own assets.
struct DecorationViewTest : testing::Test {
    // Declared first, so it is built before the game and destroyed after it.
    Assets Content{"assets"};
    App Game;
    Container Services;

    DecorationObject& Place(const std::string& address) {
        const auto item = Content.Load<DecorationItem>(address);
        SceneObject& scene = Game.GetLoop().GetWorld().Scene();
        auto& placed = item->TemplateRef.TryLoad()->Instantiate(scene, Services).Need<DecorationObject>();
        placed.Configure(item, {}, item);
        return placed;
    }
};

}  // namespace

// 135 degrees lies halfway between 90 and 180 and counts as upside down. A vertical flip turns 10
// degrees upside down and 180 degrees back to normal, but exactly 0 stays normal, and -90 is the
// clockwise side with or without it.
TEST(ViewTransformersTest, RotationIsRoundedToAPlacement) {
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

TEST(ViewTransformersTest, PlacementMovesAndHidesParts) {
    SceneObject object;
    SceneObject& lamp = object.AddChild("Lamp");
    lamp.SetLocalPosition({0, 1});
    auto& positions = object.Add<PositionByPlacementViewTransformer>();
    positions.Root = lamp;
    // At -90 degrees both entries fit, and the exact side must win over AnySide. At 90 degrees
    // just AnySide fits, so the lamp moves to (2, 2).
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
    // No override fits the normal placement, so the lamp must return to the (0, 1) it had at first
    // instead of staying at (2, 2).
    show(0);
    EXPECT_EQ(lamp.LocalPosition(), Vector3(0, 1));
    EXPECT_TRUE(lamp.IsActiveSelf());
}

TEST_F(DecorationViewTest, LampsStayUprightOnEverySide) {
    DecorationObject& lamp = Place("items/decorations/garden/Lamp");
    SceneObject& object = lamp.Object();
    // The lamp is placed in the cell (0, 0), close to the neighbouring cell that holds it. For each rotation:
    // that neighbour, the part that connects the lamp to it, and the direction from the object's position to
    // the flame.
    struct {
        int Rotation;
        Vector2Int HolderCell;
        const char* ShownPart;
        Vector2 FlameDirection;
    } cases[] = {{0, {0, 1}, "Hanging/Swing/Cord", {0, -1}},
                 {90, {-1, 0}, "Mount/Arm", {1, 0}},
                 {-90, {1, 0}, "Mount/Arm", {-1, 0}},
                 {180, {0, -1}, "Mount/Post", {0, 1}}};
    for (const auto& each : cases) {
        // Shifts the lamp towards its holder: for the holder (-1, 0) the grid position becomes
        // (-0.4, 0). The lamp must then count as being in the holder's cell.
        lamp.GridPosition.Set(static_cast<Vector2>(each.HolderCell) * 0.4f);
        lamp.Transformations.Set({.Rotation = each.Rotation});
        EXPECT_TRUE(lamp.IsInCell(each.HolderCell)) << each.Rotation;
        for (const char* part : {"Hanging/Swing/Cord", "Mount/Arm", "Mount/Post"})
            EXPECT_EQ(object.Find(part)->IsActive(), std::string_view(part) == each.ShownPart)
                << each.Rotation << part;
        const SceneObject& flame = *object.Find("Hanging/Swing/Lamp");
        const Vector2 flameOffset = (flame.Position() - object.Position()).XY();
        // The dot product tells how far the flame lies along the expected direction. At 90 degrees
        // that is (1, 0), so its X offset alone must exceed 0.2.
        EXPECT_GT(flameOffset.X * each.FlameDirection.X + flameOffset.Y * each.FlameDirection.Y, 0.2f)
            << each.Rotation;
        EXPECT_NEAR(flame.Rotation(), 0, 5) << "it never leans";
    }
}

TEST_F(DecorationViewTest, MushroomsOnAWallGrowUpwards) {
    DecorationObject& mushroom = Place("items/decorations/garden/Mushroom");
    // Sets flip and rotation in one value, then looks up which asset the sprite now shown came
    // from. Changing either the side or the flip swaps left and right, and changing both cancels
    // out: 90 unflipped and -90 flipped share one sprite.
    auto spriteAddressFor = [&](int rotation, bool isFlipped) {
        mushroom.Transformations.Set({.FlipX = isFlipped, .Rotation = rotation});
        return Content.AddressOf(mushroom.Object().Find("Look1")->Need<SpriteRenderer>().Sprite.get());
    };
    EXPECT_EQ(spriteAddressFor(0, true), "art/garden/decor/Mushroom");
    EXPECT_EQ(spriteAddressFor(90, false), "art/garden/decor/MushroomRight");
    EXPECT_EQ(spriteAddressFor(-90, true), "art/garden/decor/MushroomRight");
    EXPECT_EQ(spriteAddressFor(90, true), "art/garden/decor/MushroomLeft");
    EXPECT_EQ(spriteAddressFor(-90, false), "art/garden/decor/MushroomLeft");
}
