#include "game/level/fog/FogDepth.h"
#include "game/level/fog/FogLights.h"
#include "tests/game/level/DrawnGrid.h"

#include <algorithm>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct Light {
    Property<Vector2> Position;
    Property<float> Radius{1};
    LightSpotSource Source{Position, Radius};
};

std::vector<std::uint8_t> FogDepthOf(const Rows& rows) {
    LevelGrid grid;
    FillGrid(rows, grid);
    GroundMap map;
    map.Build(grid, SizeOf(rows));
    return MakeFogDepth(map);
}

}  // namespace

TEST(FogTest, PelkosLightTakesPriority) {
    const Rect seen{-5, -5, 10, 10};
    Light others[30], pelko;
    FogLights fog;
    std::vector<Subscription> all;
    for (Light& light : others) all.push_back(fog.Register(light.Source));
    pelko.Source.HasPriority = true;
    all.push_back(fog.Register(pelko.Source));
    ASSERT_TRUE(fog.Update(seen));
    EXPECT_EQ(fog.Active().size(), FogLights::MaxLights);
    EXPECT_EQ(std::ranges::count(fog.Active(), &pelko.Source), 1);

    EXPECT_FALSE(fog.Update(seen));
    pelko.Position.Set({20, 0});
    EXPECT_TRUE(fog.Update(seen));
    EXPECT_EQ(std::ranges::count(fog.Active(), &pelko.Source), 0);
    // Lights are removed when their subscriptions end.
    all.clear();
    EXPECT_TRUE(fog.Update(seen));
    EXPECT_TRUE(fog.Data().empty());
}

TEST(FogTest, FogThickensBelowTheLawn) {
    Rows garden(3, "          ");
    garden.resize(12, "##########");
    const std::vector<std::uint8_t> fog = FogDepthOf(garden);
    // Returns the fog in the fifth column. Row 0 is the border above the level.
    auto at = [&](int row) { return fog[static_cast<std::size_t>(row * 12 + 5)]; };
    EXPECT_EQ(at(1), 0);
    EXPECT_EQ(at(3), 0);
    for (int row = 4; row < 11; ++row) EXPECT_LT(at(row), at(row + 1));
    EXPECT_EQ(at(12), 255);

    garden[0] = "##########";
    EXPECT_EQ(std::ranges::min(FogDepthOf(garden)), 255);
}
