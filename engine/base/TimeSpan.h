/*
 * Stores a length of time as a whole number of ticks, so sums, differences and comparisons are
 * exact. Fractions are rounded once, in `Seconds`, which the other units go through.
 */
#pragma once

#include <compare>

namespace Engine {

// A length of time in steps of 100 nanoseconds.
struct TimeSpan {
    long long Ticks = 0;

    static constexpr long long TicksPerSecond = 10'000'000;

    static constexpr TimeSpan Seconds(double count) {
        // The cast cuts towards zero, so half a tick is added away from zero first: 1.6 ticks
        // become 2 and -1.6 become -2.
        return {
            static_cast<long long>(count * static_cast<double>(TicksPerSecond) + (count < 0 ? -0.5 : 0.5))};
    }
    static constexpr TimeSpan Minutes(double count) { return Seconds(count * 60); }
    static constexpr TimeSpan Hours(double count) { return Seconds(count * 3600); }
    static constexpr TimeSpan Days(double count) { return Seconds(count * 86400); }

    constexpr double TotalSeconds() const {
        return static_cast<double>(Ticks) / static_cast<double>(TicksPerSecond);
    }

    constexpr TimeSpan operator+(TimeSpan o) const { return {Ticks + o.Ticks}; }
    constexpr TimeSpan operator-(TimeSpan o) const { return {Ticks - o.Ticks}; }
    constexpr TimeSpan operator-() const { return {-Ticks}; }
    constexpr auto operator<=>(const TimeSpan&) const = default;
};

}  // namespace Engine
