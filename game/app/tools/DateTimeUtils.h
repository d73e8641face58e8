#pragma once

#include "engine/base/DateTime.h"
#include "game/Namespaces.h"

#include <algorithm>
#include <climits>
#include <cmath>

namespace Corvane::SDK::Utils::DateTimeUtils {

// The earlier of two dates. A default `DateTime` means "never" and is ignored.
inline DateTime MinimalValidDate(const DateTime& left, const DateTime& right) {
    bool isEitherNever = left == DateTime() || right == DateTime();
    return isEitherNever ? std::max(left, right) : std::min(left, right);
}

// Seconds since 1970. A local date isn't converted to UTC first.
inline long long ToUnixTime(const DateTime& date) {
    return (date - DateTime::FromCalendar(1970, 1, 1)).Ticks / TimeSpan::TicksPerSecond;
}

// Whole seconds, rounded down. Clamped to the range of int, because the time since a default `DateTime`
// doesn't fit. Only for countdowns and the like: a span of months can be a second off, one of years more.
inline int TotalSecondsInt(TimeSpan span) {
    double seconds = std::floor(static_cast<float>(span.TotalSeconds()));
    return static_cast<int>(std::clamp<double>(seconds, INT_MIN, INT_MAX));
}

}  // namespace Corvane::SDK::Utils::DateTimeUtils
