#include "game/level/ground/GroundMap.h"
#include "tests/game/level/DrawnGrid.h"

#include <gtest/gtest.h>

using namespace Quarro;

TEST(GroundMapTest, WhatCantBeTakenAwayIsRockUnlessAThingStandsThere) {
    LevelGrid grid;
    for (int x : {0, 1})
        grid.Set({x, 0}, {TileStageEnum::Normal, TileTypeEnum::UnmaskedIndestructible, {x, 0}});
    GroundMap map;
    map.Build(grid, {2, 1}, [](Vector2Int cell) { return cell.X == 1; });
    EXPECT_EQ(map.At({0, 0}), Matter::Rock);
    EXPECT_EQ(map.At({1, 0}), Matter::Solid);
}

TEST(GroundMapTest, OnlyAFloorOfRockGoesOnBelow) {
    auto beyond = [](const Rows& rows) {
        LevelGrid grid;
        Draw(rows, grid);
        GroundMap map;
        map.Build(grid, SizeOf(rows));
        return std::pair(map.At({3, -1}), map.At({3, 2}));
    };
    EXPECT_EQ(beyond({"   #   ", "#######"}), std::pair(Matter::Rock, Matter::Air));
    EXPECT_EQ(beyond({"       ", "===#==="}), std::pair(Matter::Soil, Matter::Air));
}
