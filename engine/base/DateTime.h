#pragma once

#include "engine/base/TimeSpan.h"

#include <compare>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

enum class DateKind { Unspecified, Utc, Local };

// A moment on the calendar, in steps of 100 nanoseconds since the year 1. The default, the very first
// moment, stands for "never". Comparisons use only the ticks, not the kind.
struct DateTime {
    long long Ticks = 0;
    DateKind Kind = DateKind::Unspecified;

    static constexpr long long MaxTicks = 3'155'378'975'999'999'999;

    static DateTime FromCalendar(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
                                 DateKind kind = DateKind::Unspecified);
    static DateTime UtcNow();
    static DateTime Now() { return UtcNow().ToLocal(); }
    // Replaces the device's clock, so that a run can be repeated. An empty function restores it.
    static void SetClock(std::function<DateTime()> utcNow);

    // `ToLocal` treats an unspecified kind as UTC, `ToUtc` treats it as local time.
    DateTime ToLocal() const;
    DateTime ToUtc() const;

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return static_cast<int>(Ticks / (TimeSpan::TicksPerSecond * 3600) % 24); }
    int Minute() const { return static_cast<int>(Ticks / (TimeSpan::TicksPerSecond * 60) % 60); }
    int Second() const { return static_cast<int>(Ticks / TimeSpan::TicksPerSecond % 60); }
    // The start of the day, at midnight.
    DateTime Date() const { return {Ticks - Ticks % (TimeSpan::TicksPerSecond * 86400), Kind}; }

    // Formats the date with a pattern such as "yyyy-MM-dd HH:mm:ss". f and F write fractions of a second (F
    // drops trailing zeros), K writes the time zone, and 'quoted text' is copied.
    std::string Format(std::string_view pattern) const;
    // Returns ISO 8601 text, such as "2024-03-05T14:07:09.12Z". `Parse` gives back the same moment and kind:
    // if the device's time zone has changed since, it converts local times to the new zone.
    std::string ToText() const;
    static std::optional<DateTime> Parse(std::string_view text);

    // Results are clamped to the first and last moments of the calendar.
    DateTime operator+(TimeSpan span) const;
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    constexpr TimeSpan operator-(const DateTime& o) const { return {Ticks - o.Ticks}; }
    constexpr bool operator==(const DateTime& o) const { return Ticks == o.Ticks; }
    constexpr std::strong_ordering operator<=>(const DateTime& o) const { return Ticks <=> o.Ticks; }
};

}  // namespace Engine
