#include "game/level/fog/FogDensity.h"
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

std::vector<std::uint8_t> FogDensityOf(const Rows& rows) {
    LevelGrid grid;
    FillGrid(rows, grid);
    GroundMap map;
    map.Build(grid, SizeOf(rows));
    return MakeFogDensity(map);
}

}  // namespace

TEST(FogTest, OnlyLightsInViewClearTheFogAndPelkosTakesPriority) {
    const Rect view{-5, -5, 10, 10};
    Light otherLights[30], pelkosLight;
    FogLights fog;
    std::vector<Subscription> subscriptions;
    for (Light& light : otherLights) subscriptions.push_back(fog.Register(light.Source));
    pelkosLight.Source.HasPriority = true;
    subscriptions.push_back(fog.Register(pelkosLight.Source));
    ASSERT_TRUE(fog.Update(view));
    EXPECT_EQ(fog.ActiveLights().size(), FogLights::MaxLights);
    EXPECT_EQ(std::ranges::count(fog.ActiveLights(), &pelkosLight.Source), 1);

    EXPECT_FALSE(fog.Update(view));
    pelkosLight.Position.Set({20, 0});
    EXPECT_TRUE(fog.Update(view));
    EXPECT_EQ(std::ranges::count(fog.ActiveLights(), &pelkosLight.Source), 0);
    // Lights are removed when their subscriptions end.
    subscriptions.clear();
    EXPECT_TRUE(fog.Update(view));
    EXPECT_TRUE(fog.Data().empty());
}

TEST(FogTest, FogThickensBelowTheLawn) {
    Rows garden(3, "          ");
    garden.resize(12, "##########");
    const std::vector<std::uint8_t> fog = FogDensityOf(garden);
    // Returns the fog in the level's fifth column. Each row has 12 cells: 10 columns, and a border cell on
    // either side. Row 0 is the border above the level.
    auto fogInRow = [&](int row) { return fog[static_cast<std::size_t>(row * 12 + 5)]; };
    EXPECT_EQ(fogInRow(1), 0);
    EXPECT_EQ(fogInRow(3), 0);
    for (int row = 4; row < 11; ++row) EXPECT_LT(fogInRow(row), fogInRow(row + 1));
    EXPECT_EQ(fogInRow(12), 255);

    garden[0] = "##########";
    EXPECT_EQ(std::ranges::min(FogDensityOf(garden)), 255);
}
