/*
 * Checks the values that designers can set on objects, which are kept as text but used as numbers,
 * points, rectangles or curves. A parameter parses its text, replaces what it can't read by a
 * default, and writes the value back in one canonical form, so text and value can each be changed
 * and the other follows. Lists collect parameters for saving, and constraints hold extra settings
 * as text. The last tests cover the curves themselves, whose positions are measured as a distance
 * along the line.
 */
#include "engine/base/Color.h"
#include "engine/base/Log.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/objects/ObjectParameterList.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Gives the text that a parameter holds after it has parsed `text` and written it back, which
// shows both steps at once.
template <class Parameter>
std::string CanonicalText(const char* text) {
    return Parameter("name", text).StringValue.Value();
}

}  // namespace

// As in a spreadsheet, parentheses make a number negative, and commas only separate thousands.
TEST(ObjectParametersTest, TextsAreNormalised) {
    EXPECT_EQ(CanonicalText<IntObjectParameter>("007"), "7");
    EXPECT_EQ(CanonicalText<IntObjectParameter>(" (12) "), "-12");
    // A fraction isn't rounded or cut off to 3. The text doesn't count as a whole number, so the
    // default 0 is used.
    EXPECT_EQ(CanonicalText<IntObjectParameter>("3.5"), "0");
    // The comma is dropped, not read as a decimal point, so this is 25 and not 2.5.
    EXPECT_EQ(CanonicalText<FloatObjectParameter>("2,5"), "25");
    EXPECT_EQ(CanonicalText<FloatObjectParameter>(".1"), "0.1");
    EXPECT_EQ(CanonicalText<BoolObjectParameter>("TRUE"), "True");
    EXPECT_EQ(CanonicalText<BoolObjectParameter>("yes"), "False");
    EXPECT_EQ(CanonicalText<StringObjectParameter>("yes"), "yes");
    // The order of the keys and the spaces don't matter in the input. The output has x first and
    // writes whole numbers with a decimal.
    EXPECT_EQ(CanonicalText<PointObjectParameter>(R"( {"y":-1.5, "x":3} )"), R"({"x":3.0,"y":-1.5})");
    // The length `l` is calculated from the points and the given 9 is ignored: from (0, 0) to (0,
    // 2) is 2.
    EXPECT_EQ(CanonicalText<CurveObjectParameter>(R"({"p":[{"x":0,"y":0},{"x":0,"y":2}],"l":9})"),
              R"({"p":[{"x":0.0,"y":0.0},{"x":0.0,"y":2.0}],"l":2.0})");
    EXPECT_EQ(CanonicalText<CurveObjectParameter>(""),
              R"({"p":[{"x":0.0,"y":0.0},{"x":1.0,"y":0.0}],"l":1.0})");
}

TEST(ObjectParametersTest, InvalidTextsAreLoggedAndGiveDefaults) {
    int loggedLines = 0;
    int listener = Log::Listen([&loggedLines](const LogLine&) { ++loggedLines; });
    EXPECT_EQ(CanonicalText<PointObjectParameter>("here"), R"({"x":0.0,"y":0.0})");
    // One bad number discards the whole point, so the valid y of 1 is lost too. The same goes for
    // a rectangle with one bad corner.
    EXPECT_EQ(CanonicalText<PointObjectParameter>(R"({"x":"NaN","y":1})"), R"({"x":0.0,"y":0.0})");
    EXPECT_EQ(CanonicalText<RectObjectParameter>(R"({"Item1":{"x":1,"y":2},"Item2":{"x":"Infinity","y":4}})"),
              R"({"Item1":{"x":0.0,"y":0.0},"Item2":{"x":0.0,"y":0.0}})");
    EXPECT_EQ(CanonicalText<RectObjectParameter>("[]"),
              R"({"Item1":{"x":0.0,"y":0.0},"Item2":{"x":0.0,"y":0.0}})");
    EXPECT_EQ(CurveObjectParameter("name", R"({"p":[{"x":"NaN","y":0}]})").CurveValue.Value(),
              Paths::Curve(2));
    // The listener refers to a local variable, so it must be removed before the test ends.
    Log::StopListening(listener);
    // Each of the five texts above logs exactly one line.
    EXPECT_EQ(loggedLines, 5);
}

TEST(ObjectParametersTest, TextAndValueStayInSync) {
    // The parameter is bound to an existing property, so changes must pass in both directions.
    Property<Rect> zone(Rect{1, 2, 3, 4});
    RectObjectParameter parameter("zone", zone);
    EXPECT_EQ(parameter.StringValue.Value(), R"({"Item1":{"x":1.0,"y":2.0},"Item2":{"x":3.0,"y":4.0}})");
    parameter.StringValue.Set(R"({"Item1":{"x":5,"y":6},"Item2":{"x":7,"y":8}})");
    EXPECT_EQ(zone.Value(), (Rect{5, 6, 7, 8}));
    zone.Set({0, 0, 1, 1});
    EXPECT_EQ(parameter.StringValue.Value(), R"({"Item1":{"x":0.0,"y":0.0},"Item2":{"x":1.0,"y":1.0}})");
}

TEST(ObjectParametersTest, ListsWriteOnlySerializedParameters) {
    ObjectParameterList list;
    // An empty list gives no record at all. Once it has a parameter, it gives a record, even if
    // that parameter isn't saved and the record stays empty.
    EXPECT_FALSE(list.Dump());
    // The last argument keeps this parameter out of the saved record.
    list.Add(std::make_unique<IntObjectParameter>("hidden", "1", std::nullopt, false));
    EXPECT_EQ(*list.Dump(), StoredParameters());
    auto& added = list.Add(std::make_unique<IntObjectParameter>("colour", "x"));
    added.IntValue.Set(4);
    EXPECT_EQ(*list.Dump()->Find("colour"), "4");
    EXPECT_EQ(list.Get("colour"), &added);
    EXPECT_FALSE(list.SetConstraints("none", {}));
}

TEST(ObjectParametersTest, ConstraintsCanBeReplacedReadAndRemoved) {
    ObjectParameterConstraints constraints;
    ConstraintExtensions::AddPaletteConstraints(constraints);
    constraints.Add("max", 6);
    // Constraints are stored as text, so the number 6 comes back as "6".
    EXPECT_EQ(constraints.Values()[0], std::pair(std::string("max"), std::string("6")));
    std::vector<Color> palette;
    EXPECT_TRUE(constraints.TryGet(ConstraintNames::Palette, palette));
    EXPECT_EQ(palette.size(), 5u);
    int number = 3;
    EXPECT_FALSE(constraints.TryGet("min", number));
    // A failed read still writes to the variable: the 3 is reset to 0. Callers can't keep a
    // default in it.
    EXPECT_EQ(number, 0);
    EXPECT_FALSE(constraints.TryGet("palette", number));
    std::vector<int> numbers;
    EXPECT_FALSE(constraints.TryGet("palette", numbers));
    EXPECT_TRUE(constraints.Remove("palette"));
    EXPECT_FALSE(constraints.Remove("palette"));
}

TEST(CurveTest, FollowsItsPoints) {
    Paths::Curve curve(std::vector<Vector2>{{0, 0}, {1, 0}, {1, 1}});
    EXPECT_EQ(curve.GetPositionAt(-1), Vector2(0, 0));
    // The first segment uses up 1 of the distance 1.5, and the remaining 0.5 leads up the second.
    // Distances before the start or past the end give the nearest end point.
    EXPECT_EQ(curve.GetPositionAt(1.5f), Vector2(1, 0.5f));
    EXPECT_EQ(curve.GetPositionAt(10), Vector2(1, 1));
    EXPECT_EQ(Paths::Curve().GetPositionAt(5), Vector2());
}

TEST(CurveTest, GrowsInAStraightLine) {
    Paths::Curve curve(std::vector<Vector2>{{0, 0}, {1, 0}, {1, 1}});
    curve.ExtendStart();
    curve.ExtendEnd();
    // Each end grows by one point that continues its own segment: left from (0, 0), and up from
    // (1, 1). Two new segments of length 1 make the length 4.
    EXPECT_EQ(curve, Paths::Curve(std::vector<Vector2>{{-1, 0}, {0, 0}, {1, 0}, {1, 1}, {1, 2}}));
    EXPECT_FLOAT_EQ(curve.Length(), 4);
}

TEST(CurveTest, IsClosedIfItEndsWhereItBegins) {
    Paths::Curve curve(3);
    EXPECT_FALSE(curve.IsClosed());
    // The ends are 0.0005 apart. Such a small gap still counts as closed.
    curve.SetPoints({{0, 0}, {3, 0}, {0, 0.0005f}});
    EXPECT_TRUE(curve.IsClosed());
}
