/*
 * Checks how the name of a layer becomes the sorting order of a renderer. A group adds its offset
 * to the number of its layer, then a depth offset or the height on a map, and writes the sum to
 * its targets. The tests therefore read `SortingOrder` back after `SetDepthOffset` or
 * `ResetLayer`. A filter lists layers in order, and its first one stands in for an unknown name.
 */
#include "engine/data/Assets.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/content/layers/LayerSetter.h"
#include "game/content/layers/LayerUtils.h"

#include <gmock/gmock.h>

using namespace Quarro;

TEST(Layers, FiltersGiveTheirLayersInOrder) {
    EXPECT_THAT(LayerUtils::GetFiltered(LayerFilterEnum::MechanicsLayer),
                testing::ElementsAre(GraphicsLayerEnum::MechanicsLayerBack,
                                     GraphicsLayerEnum::MechanicsLayer1, GraphicsLayerEnum::MechanicsLayer2));
    EXPECT_EQ(LayerUtils::GetMapFiltered(MapLayerFilterEnum::Any).front(),
              MapGraphicsLayerEnum::PatternsLayer);
    EXPECT_EQ(LayerUtils::GetMapFiltered(MapLayerFilterEnum::Any).back(), MapGraphicsLayerEnum::TileLayer);
}

TEST(Layers, TargetsOfAGroupAreStackedInOrder) {
    SceneObject object;
    auto& first = object.Add<SpriteRenderer>();
    auto& second = object.Add<SpriteRenderer>();
    auto& third = object.Add<SpriteRenderer>();
    LevelLayerSetterGroupSettings group;
    group.Layer = "ItemLayer";
    group.LayerOffset = 2;
    // The empty target is skipped and uses up no number, so `second` gets 88, directly after the
    // 87 of `first`.
    group.Targets = {{first, true}, {nullptr, true}, {second, true}, {third}};
    group.SetDepthOffset(5);
    // `ItemLayer` is 80. The offset adds 2, and the depth 5.
    EXPECT_EQ(first.SortingOrder, 87);
    EXPECT_EQ(second.SortingOrder, 88);
    EXPECT_EQ(third.SortingOrder, 89);
    // A new depth replaces the last one instead of adding to it: 80 + 2 + 0 = 82.
    group.SetDepthOffset(0);
    EXPECT_EQ(first.SortingOrder, 82);
}

TEST(Layers, UnknownLayersAreReplacedByTheFirstOfTheFilter) {
    SceneObject object;
    auto& renderer = object.Add<SpriteRenderer>();
    LevelLayerSetterGroupSettings group;
    group.Layer = "Nowhere";
    group.LayerOffset = 2;
    group.Targets = {{renderer}};
    group.Filter = LayerFilterEnum::FrameLayer;
    group.ResetLayer();
    // `FrameLayer1` is 190. The offset adds 2.
    EXPECT_EQ(renderer.SortingOrder, 192);
}

TEST(Layers, HigherObjectsOnAMapAreDrawnBehind) {
    // The order is -(x + y) * 100, so (3, 4) gives -700 and (0.5, 0.25) gives -75.
    EXPECT_EQ(LayerUtils::MapCellToSortingOrder(Vector2Int(3, 4)), -700);
    EXPECT_EQ(LayerUtils::MapCellToSortingOrder(Vector2(0.5f, 0.25f)), -75);

    SceneObject object;
    auto& tree = object.Add<SpriteRenderer>();
    object.SetLocalPosition({0, 0.25f, 0});
    MapLayerSetterGroupSettings group;
    group.Layer = "DecorLayer1";
    group.Targets = {{tree}};
    EXPECT_TRUE(group.UpdateHeights());
    group.ResetLayer();
    // `DecorLayer1` is 200. A height of 0.25 subtracts 25.
    EXPECT_EQ(tree.SortingOrder, 175);
    // The result tells whether a height has changed. The tree hasn't moved since the last call.
    EXPECT_FALSE(group.UpdateHeights());
}
