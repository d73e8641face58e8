/*
 * Checks that levels can be written as drawings and read back. The first test alters a sample
 * level in ways that are easy to lose in text and compares both sides as JSON. The second writes
 * each level that the game's assets list and asks only that nothing throws.
 */
#include "engine/data/Describe.h"
#include "engine/data/SafeFile.h"
#include "game/content/drawings/LevelDrawing.h"
#include "tests/game/content/TestContent.h"
#include "tests/game/content/drawings/SampleLevelDrawing.h"
#include "tools/LevelWriter.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct LevelWriterTest : testing::Test, TestContent {};

}  // namespace

TEST_F(LevelWriterTest, DrawingsReadBackAsTheSameLevel) {
    LevelData level = Drawings::ReadLevel(SampleLevelDrawing).Level;
    std::string drawing = Drawings::WriteLevel(level);
    EXPECT_NE(drawing.find("#^ *$=C==#\n"), std::string::npos) << drawing;
    EXPECT_NE(drawing.find("door colour=sky\n"), std::string::npos) << drawing;

    // Change the level as an editor might: different ids, skins, tiles and parameters, in a different order.
    // 16777217 would change if it were read as a float, and 0.123456784 if it were written with fewer digits.
    level.Static.Tiles[3] = {TileTypeEnum::CustomDestructible, 7};
    std::ranges::reverse(level.Static.Objects);
    level.Static.Objects[0].Id = "other";
    // Parameters that are present but empty, and below them a quoted name without a value, have to
    // come back as such.
    level.Static.Objects[1].Parameters.emplace();
    level.Static.Objects[2].Parameters.emplace().Add("Odd \"name\"", std::nullopt);
    level.Static.Objects[3].GridPosition = {0.123456784f, -2};
    for (BasicObjectData& object : level.Static.Objects) {
        if (object.ItemId == "box") object.SkinId = 0;
        if (object.ItemId != "platform") continue;
        // This is 2^24 + 1, the first positive whole number that a 32-bit float can't hold.
        object.SkinId = 16777217;
        // The value is a string that looks like JSON, so it has to return letter for letter, with
        // `0.0` not shortened to `0`.
        object.Parameters.emplace().Add("Path", R"({"p":[],"l":0.0})");
        object.Parameters->Add("Platforms", "many");
    }
    level.Meta.Updated = DateTime::FromCalendar(2030, 1, 1, 0, 0, 0, DateKind::Utc);
    EXPECT_EQ(ToJson(Drawings::ReadLevel(Drawings::WriteLevel(level)).Level).ToText(),
              ToJson(level).ToText());
}

TEST(LevelWriter, CanDrawAllLevelsOfTheGame) {
    Assets content("assets");
    for (const std::string& address : content.List("levels", ".txt")) {
        const std::string path = content.PathOf(address, ".txt");
        // The path tells which level failed, as the loop goes on after a failure.
        EXPECT_NO_THROW(Drawings::WriteLevel(Drawings::ReadLevel(*SafeFile::Read(path)).Level)) << path;
    }
}
