/*
 * Checks how an object's outline and settings decide which grid cells it occupies. The outline is
 * scaled, flipped and rotated, moved to the position and rounded to cells, and then the cells it
 * encloses are added. The cell of the position itself is added as a base cell if the outline
 * doesn't cover it. The last test limits a record's settings to what the item's features allow.
 */
#include "engine/scene/World.h"
#include "game/content/items/PlaceableItem.h"
#include "game/content/objects/Placement.h"
#include "game/content/records/BasicObjectData.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

std::string CellsAsText(std::vector<Vector2> outline, Vector2 position,
                        const TransformationSettings& settings = {}) {
    // The empty first shape must add no cells and not disturb the second.
    std::vector<Shape> anchors{{}, {std::move(outline)}};
    std::vector<ObjectCell> cells = Placement::GetLinkedCells(position, settings, anchors);
    Placement::AddBaseCell(cells, position);
    std::string text;
    for (const ObjectCell& cell : cells) text += cell.ToString();
    return text;
}

}  // namespace

TEST(PlacementTest, LinkedCellsAreThoseThatTheOutlineCovers) {
    // Halves are rounded to the even neighbour: 2.5 becomes 2, but 3.5 becomes 4.
    EXPECT_EQ(CellsAsText({}, {2.5f, 3.5f}), "(Base 2, 4)");
    EXPECT_EQ(CellsAsText({{0, 0}, {1, 0}, {1, 1}, {0, 1}}, {0, 0}),
              "(Linked 0, 0)(Linked 1, 0)(Linked 1, 1)(Linked 0, 1)");
    // The outline doesn't touch the middle cell (6, 6), but encloses it.
    EXPECT_EQ(CellsAsText({{0, 0}, {2, 0}, {2, 2}, {0, 2}}, {5, 5}),
              "(Linked 5, 5)(Linked 6, 5)(Linked 7, 5)(Linked 7, 6)(Linked 7, 7)(Linked 6, 7)(Linked 5, 7)"
              "(Linked 5, 6)(Linked 6, 6)");
    // (1, 0) is scaled to (2, 0), and a quarter turn anticlockwise takes it to (0, 2).
    EXPECT_EQ(CellsAsText({{1, 0}}, {0, 0}, {.Rotation = 90, .Scale = 2}), "(Linked 0, 2)(Base 0, 0)");
    EXPECT_EQ(CellsAsText({{1, 0}}, {0, 0}, {.FlipX = true}), "(Linked -1, 0)(Base 0, 0)");
}

TEST(PlacementTest, ObjectsRotateAndScaleAroundTheirRoots) {
    std::vector<Shape> anchors{{{{1, 0}}}};
    auto firstLinkedCell = [&](const TransformationSettings& settings) {
        return Placement::GetLinkedCells({}, settings, anchors, /*rotationPivot=*/{1, 1},
                                         /*scalePivot=*/{-1, 0})
            .at(0)
            .ToString();
    };
    // Seen from the pivot (1, 1), the point is at (0, -1). The turn takes it to (1, 0), which is
    // (2, 1) on the grid.
    EXPECT_EQ(firstLinkedCell({.Rotation = 90, .Scale = 1}), "(Linked 2, 1)");
    // The point is 2 to the right of the pivot (-1, 0). Doubled, that is 4, so it ends at 3.
    EXPECT_EQ(firstLinkedCell({.Scale = 2}), "(Linked 3, 0)");
}

TEST(PlacementTest, FeaturesLimitTheSettingsOfARecord) {
    BasicObjectData data{.SkinId = 2, .FlipX = true, .FlipY = true, .Rotation = 90, .Scale = 1.5f};
    // Without any features, only the skin is kept.
    EXPECT_EQ(Placement::AllowedSettings(data, {}), (TransformationSettings{.SkinId = 2}));
    PlaceableFeatures all{true, true, true, true};
    EXPECT_EQ(Placement::AllowedSettings(data, all), (TransformationSettings{true, true, 90, 1.5f, 2}));
    data.Scale = 0;
    // A scale of 0 would make the object vanish, so it is replaced by 1.
    EXPECT_EQ(Placement::AllowedSettings(data, all).Scale, 1);
}
