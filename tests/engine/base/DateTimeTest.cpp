/*
 * Checks how dates, versions and GUIDs are read from text, compared and written back. The date
 * tests share a fixture that fixes the process's time zone, because local times and their offsets
 * depend on it. The versions and GUIDs need no such setting. Invalid texts must give an empty
 * optional rather than an exception.
 */
#include "engine/base/DateTime.h"
#include "engine/base/Guid.h"
#include "engine/base/Version.h"

#include <gtest/gtest.h>
#include <stdlib.h>
#include <time.h>

using namespace Engine;

namespace {

// Sets the local time zone to Central European Time: UTC+1, and UTC+2 in summer.
struct DateTimeTest : testing::Test {
    // POSIX counts offsets westward, so "CET-1" is one hour ahead of UTC. Summer time runs from
    // the last Sunday in March to the last Sunday in October, when it ends at 3:00.
    DateTimeTest() { SetTimeZone("CET-1CEST,M3.5.0,M10.5.0/3"); }
    ~DateTimeTest() override {
        ::unsetenv("TZ");
        ::tzset();
    }
    static void SetTimeZone(const char* zone) {
        ::setenv("TZ", zone, 1);
        ::tzset();
    }
};

}  // namespace

TEST_F(DateTimeTest, TextKeepsTicksAndKind) {
    DateTime date = DateTime::FromCalendar(2024, 3, 5, 14, 7, 9, DateKind::Utc);
    EXPECT_EQ(date.ToText(), "2024-03-05T14:07:09Z");
    // Trailing zeros of the fraction are dropped. A tick is 100 ns, so a fraction has at most
    // seven digits, as the latest date shows.
    EXPECT_EQ((date + TimeSpan::Seconds(0.12)).ToText(), "2024-03-05T14:07:09.12Z");
    EXPECT_EQ(date.ToLocal().ToText(), "2024-03-05T15:07:09+01:00");
    EXPECT_EQ(DateTime().ToText(), "0001-01-01T00:00:00");
    EXPECT_EQ((DateTime{DateTime::MaxTicks}).ToText(), "9999-12-31T23:59:59.9999999");

    // The July date is written with the summer offset, +02:00, and the others cover both ends of
    // the calendar and each kind of offset text.
    for (DateTime original :
         {date, date.ToLocal(), DateTime(), DateTime{123456789012345678, DateKind::Local},
          DateTime{DateTime::MaxTicks}, DateTime::FromCalendar(2024, 7, 1, 0, 0, 0, DateKind::Local)}) {
        DateTime read = DateTime::Parse(original.ToText()).value();
        EXPECT_EQ(read.Ticks, original.Ticks) << original.ToText();
        EXPECT_EQ(read.Kind, original.Kind) << original.ToText();
    }
    // An offset of -02:30 is behind UTC, so 2:30 is added: 14:07 becomes 16:37.
    EXPECT_EQ(DateTime::Parse("2024-03-05T14:07:09-02:30")->ToUtc().ToText(), "2024-03-05T16:37:09Z");
}

TEST_F(DateTimeTest, RejectsInvalidDates) {
    for (const char* text :
         {"", "2024", "2024-13-01", "2023-02-29", "2024-03-05T", "2024-03-05T25:00:00",
          "2024-03-05T14:07:09.", "2024-03-05T14:07:09Zx", "2024-03-05T14:07:09+1", "05.03.2024"})
        EXPECT_EQ(DateTime::Parse(text), std::nullopt) << text;
}

TEST_F(DateTimeTest, ArithmeticStaysWithinTheCalendar) {
    DateTime leapDay = DateTime::FromCalendar(2024, 2, 28) + TimeSpan::Days(1);
    EXPECT_EQ(leapDay.Format("d.M.yy"), "29.2.24");
    // Subtracting from the earliest date stops there instead of wrapping around.
    EXPECT_EQ(DateTime() - TimeSpan::Days(1), DateTime());
    EXPECT_EQ(DateTime::FromCalendar(2024, 1, 2) - DateTime::FromCalendar(2024, 1, 1), TimeSpan::Days(1));
}

TEST_F(DateTimeTest, TellsTheTimeOfAReplacedClock) {
    // The clock supplies UTC, and `Now` converts it: midnight becomes 01:00 in winter.
    DateTime::SetClock([] { return DateTime::FromCalendar(2020, 1, 1, 0, 0, 0, DateKind::Utc); });
    EXPECT_EQ(DateTime::Now().ToText(), "2020-01-01T01:00:00+01:00");
    // An empty function brings back the system clock. Otherwise, later tests in this process would
    // still be in 2020.
    DateTime::SetClock({});
    EXPECT_GT(DateTime::UtcNow(), DateTime::FromCalendar(2024, 1, 1));
}

TEST(Version, ReadsComparesAndWrites) {
    EXPECT_EQ(Version::Parse("1.4.1")->ToText(), "1.4.1");
    // A part that is absent ranks below a part that is 0. Parts are compared as numbers, so 1.9
    // comes before 1.10.
    EXPECT_LT(*Version::Parse("1.4.1"), *Version::Parse("1.4.1.0"));
    EXPECT_LT(*Version::Parse("1.9"), *Version::Parse("1.10"));
    for (const char* text : {"", "1", "1.", "1.2.3.4.5", "1.-2", "a.b", "1.2 "})
        EXPECT_EQ(Version::Parse(text), std::nullopt) << text;
}

TEST(Guid, ReadsAndWrites) {
    Guid guid = Guid::New();
    EXPECT_NE(guid, Guid::New());
    EXPECT_EQ(Guid::Parse(guid.ToText()), guid);
    // Reading accepts 32 digits without hyphens and in upper case, but writing uses hyphens and
    // lower case.
    EXPECT_EQ(Guid::Parse("00112233445566778899AABBCCDDEEFF")->ToText(),
              "00112233-4455-6677-8899-aabbccddeeff");
    EXPECT_EQ(Guid::Parse("00112233x4455-6677-8899-aabbccddeeff"), std::nullopt);
    EXPECT_EQ(Guid::Parse("0011"), std::nullopt);
}
