/*
 * Checks the short text made of a number of seconds.
 */
#include "game/app/TimeUtils.h"

#include <gtest/gtest.h>

using namespace Corvane::SDK::Utils;

TEST(TimeUtils, ShowsTheLargestUnits) {
    // 90061 s are 1 day, 1 hour, 1 minute and 1 second: from a day up, the seconds are dropped.
    for (auto [seconds, text] : {std::pair{90061, "1d 01:01"},
                                 {86400, "1d 00:00"},
                                 {3725, "01:02:05"},
                                 {65, "01:05"},
                                 {5, "00:05"},
                                 {0, "00:00"},
                                 {-5, "00:-05"}}) {
        EXPECT_EQ(TimeUtils::ToShortString(seconds), text);
    }
}
