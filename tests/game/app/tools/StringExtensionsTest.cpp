/*
 * Checks small helpers for text, maps and easing with fixed inputs and worked results. The map
 * test is a sequence: its later lines depend on what the earlier calls did or didn't store.
 */
#include "game/app/tools/CollectionsExtensions.h"
#include "game/app/tools/EaseFunctions.h"
#include "game/app/tools/StringExtensions.h"

#include <map>

#include <gtest/gtest.h>

using namespace Corvane;
using namespace Corvane::SDK::Utils;

TEST(StringExtensions, WritesNamesInUnderscoreCase) {
    EXPECT_EQ(ToUnderscoreCase("LevelAttempt"), "level_attempt");
    EXPECT_EQ(ToUnderscoreCase("ABTest"), "a_b_test");
    EXPECT_EQ(ToUnderscoreCase(""), "");
}

TEST(StringExtensions, ParsesGuidsFromLittleEndianBytes) {
    // The first three groups have their bytes reversed, as 00112233 becomes 33221100, while the
    // last eight bytes keep their order.
    EXPECT_EQ(ToGuid("00112233445566778899aabbccddeeff")->ToText(), "33221100-5544-7766-8899-aabbccddeeff");
    // The last text has the right length of 32 characters, but one of them is a hyphen.
    for (const char* invalidText :
         {"", "0011", "00112233-4455-6677-8899-aabbccddeeff", "0011223344556677889-aabbccddeeff"}) {
        EXPECT_FALSE(ToGuid(invalidText)) << invalidText;
    }
}

TEST(CollectionsExtensions, ComputesDefaultsOnlyForMissingKeys) {
    std::map<std::string, int> map{{"a", 1}, {"b", 1}};
    int callCount = 0;
    auto seven = [&] { return ++callCount, 7; };
    EXPECT_EQ(GetOrDefault(map, "a", seven), 1);
    EXPECT_EQ(callCount, 0);
    EXPECT_EQ(GetOrDefault(map, "c", seven), 7);
    // Zero shows that the call before returned 7 without storing it.
    EXPECT_EQ(GetOrDefault(map, "c"), 0);
    EXPECT_EQ(GetOrUpdate(map, "c", seven), 7);
    // The 7 stored by the previous call wins over the new default.
    EXPECT_EQ(GetOrUpdate(map, "c", 8), 7);
    // Both "a" and "b" have the value 1, and the first key in map order is returned.
    EXPECT_EQ(GetKeyOfValue(map, 1), "a");
    EXPECT_EQ(GetKeyOfValue(map, 9, "none"), "none");
}

TEST(EaseFunctions, GoFromStartToEnd) {
    using namespace EaseFunctions;
    // For example, `EaseInQuad` gives 10 + 10 * 0.25 = 12.5 halfway. `EaseOutBack` is already past
    // the end value of 20 there and comes back to it.
    const std::pair<float (*)(float, float, float), float> halfway[] = {{EaseInQuad, 12.5f},
                                                                        {EaseOutQuad, 17.5f},
                                                                        {EaseInSine, 12.928932f},
                                                                        {EaseOutSine, 17.071068f},
                                                                        {EaseOutBack, 20.876974f}};
    for (auto& [ease, halfwayValue] : halfway) {
        EXPECT_NEAR(ease(10, 20, 0), 10, 1e-5f);
        EXPECT_NEAR(ease(10, 20, 0.5f), halfwayValue, 1e-4f);
        EXPECT_NEAR(ease(10, 20, 1), 20, 1e-5f);
    }
}
