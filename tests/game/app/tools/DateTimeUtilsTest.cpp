/*
 * Checks how dates and spans are reduced to simpler values: the earlier of two dates, where a
 * default DateTime stands for never, and whole seconds as an int.
 */
#include "game/app/tools/DateTimeUtils.h"

#include <gtest/gtest.h>

using namespace Engine;
using namespace Corvane::SDK::Utils::DateTimeUtils;

TEST(DateTimeUtils, MinimalValidDateIgnoresNever) {
    DateTime never, march = DateTime::FromCalendar(2024, 3, 5), april = DateTime::FromCalendar(2024, 4, 1);
    EXPECT_EQ(MinimalValidDate(never, march), march);
    EXPECT_EQ(MinimalValidDate(march, never), march);
    EXPECT_EQ(MinimalValidDate(april, march), march);
    EXPECT_EQ(MinimalValidDate(never, never), never);
}

TEST(DateTimeUtils, CountsWholeSeconds) {
    EXPECT_EQ(ToUnixTime(DateTime::FromCalendar(1970, 1, 1) + TimeSpan::Seconds(59.9)), 59);
    EXPECT_EQ(TotalSecondsInt(TimeSpan::Seconds(2.999)), 2);
    // Rounds down rather than towards zero, so half a second before becomes -1.
    EXPECT_EQ(TotalSecondsInt(TimeSpan::Seconds(-0.5)), -1);
    // An int holds about 68 years of seconds; longer spans stop at its limits instead of wrapping
    // round.
    EXPECT_EQ(TotalSecondsInt(DateTime() - DateTime::FromCalendar(2024, 1, 1)), INT_MIN);
    EXPECT_EQ(TotalSecondsInt(DateTime::FromCalendar(2124, 1, 1) - DateTime()), INT_MAX);
}
