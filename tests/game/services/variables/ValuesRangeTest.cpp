/*
 * Checks how texts become values. Single numbers and booleans go through the TryParse functions; a
 * distribution is split into entries of weight, value and optional label, from which one is drawn
 * at random. The last tests cover how a stored value is matched against the entries and what
 * happens to texts that can't be read.
 */
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "game/services/variables/ValuesRange.h"

#include <map>

#include <gtest/gtest.h>

using namespace RemoteVariables;

TEST(ValueParsersTest, AcceptsSignsSeparatorsAndExponents) {
    // An empty optional means the text is rejected. Commas are dropped as separators, so 0,5 is 5.
    // Parentheses or a minus on one side make a number negative, but two signs are an error. An
    // int may have a fraction or an exponent as long as the result is whole and fits: 12.500e1
    // gives 125, 12.50 gives none. A float may shrink to 0 but not overflow.
    struct {
        const char* Text;
        std::optional<int> Int;
        std::optional<float> Float;
    } cases[] = {{"5", 5, 5.f},
                 {" \t-5\n", -5, -5.f},
                 {"5-", -5, -5.f},
                 {"( 1,000 )", -1000, -1000.f},
                 {"0,5", 5, 5.f},
                 {"\u00a4 12.50", {}, 12.5f},
                 {"12.500e1", 125, 125.f},
                 {"0.0070e+3", 7, 7.f},
                 {"-2147483648", -2147483647 - 1, -2147483648.f},
                 {"2147483648", {}, 2147483648.f},
                 {"00", 0, 0.f},
                 {"0.1e-99999999999999999999", {}, 0.f},
                 {"1e39", {}, {}},
                 {"1e99999999999999999999", {}, {}},
                 {".", {}, {}},
                 {"", {}, {}},
                 {"- 5", {}, {}},
                 {"-5-", {}, {}},
                 {"(5", {}, {}},
                 {"1e", {}, {}},
                 {"0x10", {}, {}},
                 {"1 000", {}, {}},
                 {"nan", {}, {}}};
    for (auto& [text, intValue, floatValue] : cases) {
        EXPECT_EQ(TryParseIntValue(text), intValue) << text;
        EXPECT_EQ(TryParseFloatValue(text), floatValue) << text;
    }
    EXPECT_EQ(TryParseBoolValue(" TRUE\n"), true);
    EXPECT_EQ(TryParseBoolValue("false"), false);
    EXPECT_EQ(TryParseBoolValue("1"), std::nullopt);
}

namespace {

struct ValuesRangeTest : testing::Test {
    // Returns how often each value is drawn. The keys are values with their labels, such as "3:A".
    static std::map<std::string, int> CountDraws(const char* text, int count) {
        auto range = ValuesRange<int>::Parse(text, TryParseIntValue);
        std::map<std::string, int> drawCounts;
        for (int seed = 0; range && seed < count; ++seed) {
            // A seed for each draw makes the counts the same in every test run.
            Random::Gameplay().SetSeed(static_cast<std::uint64_t>(seed));
            ++drawCounts[range->GetValue().ToString()];
        }
        return drawCounts;
    }
};

}  // namespace

TEST_F(ValuesRangeTest, DrawsValuesByWeight) {
    auto drawCounts = CountDraws("1:3:A; 3:5:B ;-1:6;0:7;4:5;", 100'000);
    // The weights are 1, 3 and 4 - 1 = 3: a negative weight reduces the next positive one.
    EXPECT_EQ(drawCounts.size(), 3u);
    EXPECT_NEAR(drawCounts["3:A"], 100'000 / 7, 500);
    EXPECT_NEAR(drawCounts["5:B"], 100'000 * 3 / 7, 700);
    EXPECT_NEAR(drawCounts["5"], 100'000 * 3 / 7, 700);

    // A lone value needs no weight. With weights of 0 throughout, the last entry is drawn, and an
    // empty label counts as none.
    EXPECT_EQ(CountDraws("5\n", 1), (std::map<std::string, int>{{"5", 1}}));
    EXPECT_EQ(CountDraws("0:5;0:6", 100), (std::map<std::string, int>{{"6", 100}}));
    EXPECT_EQ(CountDraws("1:5:", 1), (std::map<std::string, int>{{"5", 1}}));
}

TEST_F(ValuesRangeTest, KeepsTheStoredValueWhileItIsOffered) {
    auto range = *ValuesRange<int>::Parse("1:3:B;1:3:C;1:3;0:5:;1:5:A", TryParseIntValue);
    auto keep = [&](int value, std::optional<std::string> label) {
        return range.ValidateValue({value, std::move(label)});
    };
    EXPECT_EQ(keep(3, "B"), (LabeledValue<int>{3, "B"}));
    EXPECT_EQ(keep(3, {}), (LabeledValue<int>{3, {}}));
    // No entry has the stored label, so the last one with the same value is used.
    EXPECT_EQ(keep(3, "A"), (LabeledValue<int>{3, {}}));
    // The first entry for 5 has a weight of 0 and isn't offered, so the label changes to A.
    EXPECT_EQ(keep(5, {}), (LabeledValue<int>{5, "A"}));
    // 4 isn't offered, so another value is drawn; which one depends on chance.
    EXPECT_NE(keep(4, "A").Value, 4);
}

TEST_F(ValuesRangeTest, RejectsTextsWithAnyError) {
    std::string loggedText;
    int listenerId = Log::Listen([&](const LogLine& line) { loggedText = line.Text; });
    // One bad entry rejects the whole text. With a separator each entry needs a weight, so "5;"
    // fails where "5" alone is valid.
    for (const char* text : {"5;", "1:5; ", ":5", "1:4;5", "abc:5", "1:5:a:b", "1:x", " "}) {
        loggedText.clear();
        EXPECT_FALSE(ValuesRange<int>::Parse(text, TryParseIntValue)) << text;
        EXPECT_TRUE(loggedText.starts_with("Unable to parse distribution entry '")) << text;
    }
    Log::StopListening(listenerId);
    // Nothing but separators gives a range without entries, while an empty text throws.
    EXPECT_TRUE(ValuesRange<int>::Parse(";;", TryParseIntValue)->IsEmpty());
    EXPECT_THROW(ValuesRange<int>::Parse("", TryParseIntValue), std::invalid_argument);
}
