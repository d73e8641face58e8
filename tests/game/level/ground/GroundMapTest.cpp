#include "game/level/ground/GroundMap.h"
#include "tests/game/level/DrawnGrid.h"

#include <gtest/gtest.h>

using namespace Quarro;

TEST(GroundMapTest, IndestructibleCellsAreRockUnlessAnObjectFillsThem) {
    LevelGrid grid;
    for (int x : {0, 1})
        grid.Set({x, 0}, {TileStageEnum::Normal, TileTypeEnum::UnmaskedIndestructible, {x, 0}});
    GroundMap map;
    map.Build(grid, {2, 1}, [](Vector2Int cell) { return cell.X == 1; });
    EXPECT_EQ(map.MatterAt({0, 0}), Matter::Rock);
    EXPECT_EQ(map.MatterAt({1, 0}), Matter::Object);
}

TEST(GroundMapTest, SingleStonesEndAtTheLevelsBorder) {
    // Returns the ground just outside the level: the column on its right, from the top, then the cells below
    // and above its fourth column.
    auto groundOutside = [](const Rows& rows) {
        LevelGrid grid;
        FillGrid(rows, grid);
        GroundMap map;
        const Vector2Int size = SizeOf(rows);
        map.Build(grid, size);
        std::string ground;
        auto add = [&](Vector2Int cell) { ground += " =#"[static_cast<int>(map.MatterAt(cell))]; };
        for (int y = size.Y - 1; y >= 0; --y) add({size.X, y});
        add({3, -1});
        add({3, size.Y});
        return ground;
    };
    EXPECT_EQ(groundOutside({"   #   ", "=======", "======#", "===#==="}), " ==== ");
    EXPECT_EQ(groundOutside({"   #   ", "      #", "=======", "#######"}), " #=## ");
    EXPECT_EQ(groundOutside({"      #", "======#", "#######"}), "#### ");
}
