#include "engine/data/DataError.h"
#include "game/content/drawings/MapDrawing.h"
#include "game/content/items/StageItem.h"
#include "tests/game/content/TestContent.h"

#include <algorithm>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

constexpr std::string_view Drawing = R"(title: Small
stage: forest-01
walk: linear
levels: first

      ~
    T   ,
  +   1   G
    +   O
      .

T tree
G gate stars=15
O portal after=1
)";

struct MapDrawingTest : testing::Test, TestContent {
    MapDrawingTest() {
        Folder.Write("levels/first.txt",
                     "title: First\nid: 3f2a9c1e-0000-4000-8000-000000000000\npieces: none\n\n"
                     "#####\n#   #\n#   #\n#S E#\n##$##\n");
    }
};

}  // namespace

TEST_F(MapDrawingTest, ReadsObjectsAndParameters) {
    MapData map = Drawings::ReadMap(Drawing);
    EXPECT_EQ(map.Stage()->ResourceId, "forest-01");
    std::string objects;
    for (const BasicObjectData& object : map.Static.Objects) {
        Vector2Int cell = RoundToVector2Int(object.GridPosition);
        objects += std::to_string(cell.X) + std::to_string(cell.Y) + " " + object.ItemId +
                   (object.FlipX ? "~ " : " ");
        for (const char* name : {"level", "Index", "stars"}) {
            if (const std::string* text = object.FindParameter(name)) objects += text->substr(0, 8) + " ";
        }
    }
    // Each object is listed with its cell ("01" is x = 0, y = 1), item, "~" if it is flipped, and parameters.
    // Stepping stones lead from the path to the level, and from one piece of the path to the next.
    EXPECT_EQ(objects,
              "01 step-middle 01 step-far 01 step-far~ 02 step-middle 02 step-near 10 portal 1 "
              "12 tree 20 gate 15 21 grass 11 level 3f2a9c1e 1 ");
}

// If a faulty level lost its id, the player would lose his progress in it.
TEST_F(MapDrawingTest, FaultyLevelsKeepTheirId) {
    auto readLevelId = [] {
        MapData map = Drawings::ReadMap(Drawing);
        auto level = std::ranges::find(map.Static.Objects, "level", &BasicObjectData::ItemId);
        return *level->FindParameter("level");
    };
    Folder.Write("levels/first.txt",
                 "title: First\nid: 3f2a9c1e-0000-4000-8000-000000000000\n\n#####\n#dor#\n");
    EXPECT_EQ(readLevelId(), "3f2a9c1e-0000-4000-8000-000000000000");
    Folder.Write("levels/first.txt", "title: First\n");
    EXPECT_EQ(readLevelId(), "");
}

TEST_F(MapDrawingTest, ErrorsNameLineAndColumn) {
    for (auto [from, to, error] : std::initializer_list<std::array<std::string, 3>>{
             {"T   ,", "T   ?", "line 7, column 9: \"?\" isn't in the legend"},
             {"1   G", "2   G", "line 8, column 7: \"levels:\" doesn't name this one"},
             {"1   G", "1", "line 8, column 1: this line has 2 cells, not 3"},
             {"after", "later", "line 14, column 10: \"later\" isn't valid here"},
             {"forest", "fores", "line 1, column 1: a map needs a \"stage:\" that exists in the game"}}) {
        try {
            Drawings::ReadMap(ReplaceFirst(std::string(Drawing), from, to));
            ADD_FAILURE() << "read in spite of " << to;
        } catch (const DataError& fault) {
            EXPECT_EQ(fault.what(), error);
        }
    }
}
