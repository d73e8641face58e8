/*
 * Pins the texts given for durations in short and full form, from whole seconds and from
 * fractional time spans.
 */
#include "game/services/localization/TimeSpanExtensions.h"
#include "game/services/localization/TimeUtils.h"

#include <gtest/gtest.h>

using namespace Corvane::SDK::Utils;

TEST(TimeUtils, FormatsDurations) {
    struct Case {
        int Seconds;
        const char* Short;
        const char* Full;
    };
    // 90061 s is 1 day, 1 hour, 1 minute and 1 second: from a day on, the seconds are dropped.
    // Below that, the full form leaves out leading units that are zero, while the short one keeps
    // the minutes.
    for (auto [seconds, shortText, fullText] : {Case{90061, "1d 01:01", "1d 01h 01m"},
                                                {86400, "1d 00:00", "1d 00h 00m"},
                                                {3725, "01:02:05", "01h 02m 05s"},
                                                {65, "01:05", "01m 05s"},
                                                {5, "00:05", "05s"},
                                                {0, "00:00", "00s"},
                                                {-5, "00:-05", "-05s"}}) {
        EXPECT_EQ(TimeUtils::ToShortString(seconds), shortText);
        EXPECT_EQ(TimeUtils::ToFullString(seconds), fullText);
    }
    EXPECT_EQ(TimeUtils::SecondsToMinutesShort(125), "02:05");
    // Minutes aren't carried into hours: 7500 / 60 = 125.
    EXPECT_EQ(TimeUtils::SecondsToMinutesShort(7500), "125:00");
}

TEST(TimeSpanExtensions, RoundsSecondsDown) {
    using namespace Corvane::SDK::Utils;
    EXPECT_EQ(TimeSpanExtensions::ShortFormat(Engine::TimeSpan::Seconds(65.9)), "01:05");
    EXPECT_EQ(TimeSpanExtensions::FullFormat(Engine::TimeSpan::Seconds(65.9)), "01m 05s");
}
