/*
 * Checks the files of levels and maps: what is read must be written back as the same text, and
 * what is invalid must be refused with a message that names the place. The tests start from one
 * valid level and one valid map as JSON and change a small part of the text, so each shows the
 * effect of a single difference. The rest covers what the records do once they are loaded, such as
 * replacing worlds, copying, measuring the map and naming exported files.
 */
#include "engine/base/Random.h"
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "game/content/items/StagesDatabase.h"
#include "game/content/items/WorldsDatabase.h"
#include "game/content/records/LevelData.h"
#include "game/content/records/MapData.h"
#include "tests/game/content/TestContent.h"

#include <functional>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// The text before the tiles. It is already in the exact form that the writer produces, since it is
// compared character by character. The size of 5 x 6 cells needs 30 tiles.
constexpr std::string_view LevelJsonStart =
    R"({"l":{"Id":"3f2a9c1e-0000-4000-8000-000000000000","Size":{"x":5,"y":6},"Label":"Cave/12",)"
    R"("Updated":"2024-03-05T14:07:09.12Z","a":null,"w":"desert"},"st":{"t":[)";
// The text after the tiles. The two objects differ on purpose: numbers with many digits, nested
// quotes and a null among the parameters test the writer, and the different scales let a
// replacement hit just one of them.
constexpr std::string_view LevelJsonEnd =
    R"(],"s":null,"o":[{"v":1,"i":"one","ii":"door","si":2,"c":{"x":1.0,"y":2.25},"fx":true,"fy":false,"rot":-90,)"
    R"("s":0.123456784,"p":{"z":"{\"x\":1.0}","a":null}},{"v":1,"i":"two","ii":"gold","si":0,"c":{"x":0.0001,"y":4.0},)"
    R"("fx":false,"fy":false,"rot":0,"s":1.0,"p":null}]}})";
constexpr std::string_view MapJson =
    R"({"mt":{"Updated":"0001-01-01T00:00:00","w":"sand-02"},"st":{"t":[{"v":1,"i":"p","ii":"portal","si":0,)"
    R"("c":{"x":5.0,"y":1.0},"fx":false,"fy":false,"rot":0,"s":1.0,"p":{}}]},"aot":true})";

// Puts the tiles between the two halves. The types 3 and 51 alternate, and the values rise in
// steps of 8. The last is 29 * 8 = 232, which stays below the 256 that is refused.
std::string LevelJson(int tiles = 30) {
    std::string text(LevelJsonStart);
    for (int i = 0; i < tiles; ++i)
        text += (i ? "," : "") + std::string(R"({"t":)") + (i % 2 ? "51" : "3") + R"(,"v":)" +
                std::to_string(i * 8) + "}";
    return text + std::string(LevelJsonEnd);
}

// Gives the message with which a record is refused. Only `DataError` is caught, so any other
// exception still fails the test.
template <class Record>
std::string ErrorOf(const std::string& text) {
    try {
        FromJson<Record>(Json::Parse(text));
        return "no error";
    } catch (const DataError& error) {
        return error.what();
    }
}

struct RecordsTest : testing::Test, TestContent {};

}  // namespace

TEST_F(RecordsTest, ReadingAndWritingGivesTheSameText) {
    std::string levelWithoutWorld = ReplaceFirst(LevelJson(), R"("desert")", "null");
    // A missing list and an empty one are different texts, and both must survive reading and
    // writing.
    std::string levelWithGatewayList = ReplaceFirst(LevelJson(), R"("s":null,"o")", R"("s":[],"o")");
    for (const std::string& text : {LevelJson(), levelWithoutWorld, levelWithGatewayList})
        EXPECT_EQ(ToJson(FromJson<LevelData>(Json::Parse(text))).ToText(), text);
    EXPECT_EQ(ToJson(FromJson<MapData>(Json::Parse(MapJson))).ToText(), MapJson);
}

TEST_F(RecordsTest, RefusesInvalidRecords) {
    // Each row has a piece of the valid text, its replacement and the expected message. Only the
    // first match is replaced, which decides where the error lies: `"s":1.0` first occurs in the
    // second object, hence `st.o[1].s`, and `"x":5` in the size. A size of 6 x 6 would need 36
    // tiles, not 30.
    for (auto [from, to, error] : std::initializer_list<std::array<std::string, 3>>{
             {R"("x":5)", R"("x":41)", "l.Size: a level has 5 to 40 cells each way, not 41 x 6"},
             {R"("x":5)", R"("x":6)", "st.t: 30 tiles do not fill 6 x 6 cells"},
             {R"("t":51)", R"("t":7)", "st.t[1]: there is no tile of type 7"},
             {R"("v":8)", R"("v":256)", "st.t[1].v: 256 is out of range"},
             {R"("x":1.0)", R"("x":"NaN")", "st.o[0].c.x: \"NaN\" is out of range"},
             {R"("s":1.0)", R"("s":1e9)", "st.o[1].s: 1E+09 is out of range"},
             {R"("l":{)", R"("k":{)", "\"l\" is missing"},
             {R"("w":"desert")", R"("w":7)", "l.w: expected text, found a number"}})
        EXPECT_EQ(ErrorOf<LevelData>(ReplaceFirst(LevelJson(), from, to)), error);
    // The two wrong positions fail in different checks. -1 is a possible number but lies off the
    // map, while 1001 is already too large for the field.
    for (auto [from, to, error] : std::initializer_list<std::array<std::string, 3>>{
             {R"("x":5.0)", R"("x":-1)", "st.t[0].c: (-1, 1) is off the map"},
             {R"("x":5.0)", R"("x":1001)", "st.t[0].c.x: 1001.0 is out of range"},
             {R"("t":[)", R"("u":[)", "st: \"t\" is missing"}})
        EXPECT_EQ(ErrorOf<MapData>(ReplaceFirst(std::string(MapJson), from, to)), error);
}

// Damaged files are either read, or refused with a reason. They never crash the game.
TEST_F(RecordsTest, SurvivesDamagedFiles) {
    // The fixed seed gives the same damage in each run, so a failure can be repeated.
    Random random(7);
    // Makes one to three random changes to a copy of the text. The upper bounds of `Range` are
    // treated as exclusive: there are 20 characters to choose from below, and the bound is 20.
    auto damage = [&random](std::string text) {
        for (int changes = random.Range(1, 4); changes > 0; --changes) {
            auto position = static_cast<std::size_t>(random.Range(0, static_cast<int>(text.size())));
            auto count = static_cast<std::size_t>(random.Range(1, 30));
            switch (random.Range(0, 5)) {
                case 0:
                    // Any byte can appear here, including zero and bytes that aren't valid UTF-8.
                    text[position] = static_cast<char>(random.Range(0, 256));
                    break;
                case 1:
                    text.erase(position, count);
                    break;
                case 2:
                    // Repeats an earlier piece of the text, which gives duplicate keys and
                    // misplaced brackets made of otherwise valid parts.
                    text.insert(position, text.substr(position / 2, count));
                    break;
                case 3:
                    // These characters have a meaning in JSON, so the damage often changes numbers
                    // or the structure instead of just a name.
                    text[position] = "0123456789-.e{}[]\",:"[random.Range(0, 20)];
                    break;
                default:
                    // Cuts the text off, like a file that was only partly written. At least one
                    // character is left.
                    if (position > 0) text.resize(position);
            }
            // Erasing can remove everything, and then there is no position left for another
            // change.
            if (text.empty()) break;
        }
        return text;
    };
    std::string level = LevelJson(), map(MapJson);
    int refusedCount = 0;
    for (int i = 0; i < 5000; ++i) {
        refusedCount += ErrorOf<LevelData>(damage(level)) != "no error";
        refusedCount += ErrorOf<MapData>(damage(map)) != "no error";
    }
    // Most of the 10,000 damaged records are refused, but some can still be read.
    EXPECT_GT(refusedCount, 5000);
    EXPECT_LT(refusedCount, 10000);
}

TEST_F(RecordsTest, LevelsWithoutAKnownWorldGetTheFirst) {
    for (const char* world : {"null", R"("gone")"}) {
        auto level = FromJson<LevelData>(Json::Parse(ReplaceFirst(LevelJson(), R"("desert")", world)));
        // Reading accepts a missing or unknown world and leaves it empty. Only `Validate` fills in
        // the first one.
        EXPECT_EQ(level.World(), nullptr);
        level.Validate(nullptr);
        EXPECT_EQ(level.World()->ResourceId, "garden");
    }
}

TEST_F(RecordsTest, CopiesHaveTheSameContentAndANewDate) {
    // A fixed clock makes the new dates predictable. It is shared with the other tests, so it is
    // reset at the end.
    DateTime::SetClock([] { return DateTime::FromCalendar(2030, 1, 1, 0, 0, 0, DateKind::Utc); });
    auto level = FromJson<LevelData>(
        Json::Parse(ReplaceFirst(LevelJson(), R"("a":null)", R"("a":{"Id":"1","Name":"Ada"})")));
    ASSERT_TRUE(level.Meta.Author);
    LevelData copy = level.Copy("new", "Name");
    EXPECT_EQ(copy.ToString(), "Name, [new]");
    EXPECT_EQ(copy.Meta.Updated.Year(), 2030);
    // The copy doesn't keep the author of the original.
    EXPECT_FALSE(copy.Meta.Author);
    EXPECT_EQ(copy.Static.Tiles, level.Static.Tiles);
    // Changing the size also counts as an update, so it sets the date.
    EXPECT_EQ(level.Meta.WithSize({9, 8}).Updated.Year(), 2030);

    auto map = FromJson<MapData>(Json::Parse(MapJson));
    // The progress id isn't part of the JSON, so it is set by hand. A copy keeps it, but doesn't
    // write it: the text compared below has no trace of it.
    map.Meta.ProgressId = "slot";
    EXPECT_EQ(map.Copy().ProgressId(), "slot");
    EXPECT_EQ(map.Copy().Meta.Updated.Year(), 2030);
    EXPECT_EQ(ReplaceFirst(ToJson(map.Copy()).ToText(), "2030-01-01T00:00:00Z", "0001-01-01T00:00:00"),
              MapJson);
    DateTime::SetClock({});
}

// The editors need the list before the map's stage is loaded.
TEST_F(RecordsTest, MapsListTheirLevelsWithoutTheirStage) {
    MapData map;
    StoredParameters parameters;
    parameters.Add(MapData::LevelParameterName, "cave");
    map.Static.Objects.push_back({.Parameters = parameters});
    // An object without the level parameter adds nothing to the list, not even an empty name.
    map.Static.Objects.push_back({});
    EXPECT_EQ(map.Levels(), std::vector<std::string>{"cave"});
}

TEST_F(RecordsTest, MapSizeDependsOnTheObjects) {
    MapStaticData map;
    // Even an empty map has 3 x 3 cells. An object in (2, 2) still fits, as the cells are counted
    // from 0.
    EXPECT_EQ(map.GetSize(), Vector2Int(3, 3));
    map.Objects.push_back({.GridPosition = {2, 2}});
    EXPECT_EQ(map.GetSize(), Vector2Int(3, 3));
    map.Objects.push_back({.GridPosition = {5, 1}});
    // Column 5 needs a width of 5 + 1 = 6. Row 1 needs only 2, so the height stays at the minimum
    // of 3.
    EXPECT_EQ(map.GetSize(), Vector2Int(6, 3));
    // An object beyond the largest possible map doesn't make the map larger.
    map.Objects.push_back({.GridPosition = {999, 2}});
    EXPECT_EQ(map.GetSize(), Vector2Int(6, 3));
}

TEST_F(RecordsTest, LongNamesAreCutOff) {
    std::string name;
    // The letter takes two bytes in UTF-8, which shows that the limit counts characters and never
    // cuts one in half.
    for (int i = 0; i < 1000; ++i) name += "ö";
    auto level = FromJson<LevelData>(Json::Parse(ReplaceFirst(LevelJson(), "Cave/12", name)));
    // 40 characters of two bytes each.
    EXPECT_EQ(level.Meta.Label, name.substr(0, 80));
}

TEST_F(RecordsTest, ExportsHaveSafeNames) {
    auto level = FromJson<LevelData>(Json::Parse(LevelJson()));
    // The slash in the label becomes an underscore, as it would otherwise start another folder.
    // Only the first 8 characters of the id are used.
    EXPECT_EQ(level.JsonRelativePath(), "Desert/Cave_12_3f2a9c1e.json");
    EXPECT_EQ(level.Meta.TranslationKey(), "level.3f2a9c1e");
    // This id is exactly 8 characters long, so all of it ends up in the name. Its slashes are
    // replaced too, and the file stays in the folder of its world.
    level.Meta.Id = "/../../x";
    EXPECT_EQ(level.JsonRelativePath(), "Desert/Cave_12__.._.._x.json");
    const auto stages = StagesDatabase::Instance();
    EXPECT_EQ(MapData::CreateEmptyForStage(stages->First()).JsonFileName(), "Map_1_forest.json");
    EXPECT_EQ(MapData::CreateEmptyForStage(stages->GetItem("sand-02")).JsonFileName(), "Map_2_sand.json");
    // Without a stage, the number is 0 and the name is left blank.
    EXPECT_EQ(MapData::CreateEmptyForStage(nullptr).JsonFileName(), "Map_0_.json");
}
