#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "game/content/drawings/LevelDrawing.h"
#include "game/content/items/WorldsDatabase.h"
#include "tests/game/content/TestContent.h"
#include "tests/game/content/drawings/SampleLevelDrawing.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

std::string ErrorWhenReading(const std::string& drawing) {
    try {
        Drawings::ReadLevel(drawing);
        return "read";
    } catch (const DataError& error) {
        return error.what();
    }
}

struct LevelDrawingTest : testing::Test, TestContent {
    const std::string Text{SampleLevelDrawing};
};

}  // namespace

TEST_F(LevelDrawingTest, ReadsTilesObjectsAndAttributes) {
    LevelData level = Drawings::ReadLevel(Text).Level;
    EXPECT_EQ(level.ToString(), "Small, [3f2a9c1e-0000-4000-8000-000000000000]");
    EXPECT_EQ(level.World()->ResourceId, "garden");
    EXPECT_EQ(level.Size(), Vector2Int(10, 7));
    auto tile = [&](int x, int y) { return level.Static.Tiles[static_cast<std::size_t>(y * 10 + x)].Type; };
    EXPECT_EQ(tile(1, 1), TileTypeEnum::DefaultDestructible);
    EXPECT_EQ(tile(5, 2), TileTypeEnum::DefaultDiggable);
    EXPECT_EQ(tile(3, 1), TileTypeEnum::Empty);

    auto find = [&](std::string_view item) -> const BasicObjectData& {
        auto found = std::ranges::find(level.Static.Objects, item, &BasicObjectData::ItemId);
        return found == level.Static.Objects.end() ? throw std::runtime_error("no " + std::string(item))
                                                   : *found;
    };
    EXPECT_EQ(find("door").GridPosition, Vector2(2, 4));
    EXPECT_EQ(*find("door").FindParameter("Index"), "3");
    EXPECT_EQ(std::ranges::count(level.Static.Objects, "door", &BasicObjectData::ItemId), 2);
    EXPECT_EQ(find("platform").GridPosition, Vector2(7.5f, 1));
    EXPECT_EQ(*find("platform").FindParameter("Path"),
              R"({"p":[{"x":0.0,"y":0.0},{"x":4.0,"y":0.0}],"l":4.0})");
    EXPECT_EQ(find("ring-3").GridPosition, Vector2(5, 1));
    EXPECT_EQ(find("lamp").Scale, 1.5f);
    EXPECT_EQ(find("lamp").SkinId, 2);
    EXPECT_EQ(find("box").SkinId, 1) << "the skin depends on the box's position";
    EXPECT_TRUE(find("turret").FlipX);
    EXPECT_EQ(*find("turret").FindParameter("Start Time"), "1.5");
    EXPECT_EQ(*find("pointer").FindParameter("Target"), R"({"x":2.0,"y":-1.5})");
}

TEST_F(LevelDrawingTest, ErrorsNameLineAndColumn) {
    for (auto [from, to, error] : std::initializer_list<std::array<std::string, 3>>{
             {"*$", "xy", "line 11, column 4: \"x\" isn't in the legend"},
             {"colour=sky", "colour=pink", "line 15, column 8: \"pink\" isn't one of the five colours"},
             {"b box", "b box scale=1e9", "line 11, column 7: s: 1E+09 is out of range"},
             {"b box", "b box rotate=1e20", "line 17, column 7: \"1e20\" isn't a whole number"},
             {"b box", "b box \"Area\"=\"{\\\"x\\\":41}\"",
              "line 11, column 7: \"Area\" reaches further than any level"},
             {"b box", "b bax", "line 17, column 3: unknown thing \"bax\""},
             {"looks=left", "looks=up", "line 23, column 12: \"looks=up\" isn't valid here"},
             {"# A  S  E#", "# A  S  E", "line 10, column 9: this row has 9 cells, the first has 10"},
             {"?", " ", "line 5, column 1: 2 pieces are named, 1 are drawn"},
             {"# A  S", "#    S", "line 8, column 3: a door is three cells long, upright or flat"},
             {"S  E", "   E", "line 7, column 1: the level has no start"},
             {"S  E", "S   ", "line 7, column 1: the level has no exit"},
             {"*$", "  ", "line 7, column 1: the level has no gold"},
             {"id: 3", "id: x", "line 3, column 1: a level needs an id"}})
        EXPECT_EQ(ErrorWhenReading(ReplaceFirst(Text, from, to)).substr(0, error.size()), error);
}

TEST_F(LevelDrawingTest, CutOffDrawingsDontCrashTheGame) {
    for (std::size_t length = 0; length < Text.size(); ++length) ErrorWhenReading(Text.substr(0, length));
}
