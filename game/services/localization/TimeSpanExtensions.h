#pragma once

#include "game/app/tools/DateTimeUtils.h"
#include "game/services/localization/TimeUtils.h"

// The formats of `TimeUtils`, for time spans.
namespace Corvane::SDK::Utils::TimeSpanExtensions {

inline std::string FullFormat(TimeSpan span) {
    return TimeUtils::ToFullString(DateTimeUtils::TotalSecondsInt(span));
}
inline std::string ShortFormat(TimeSpan span) {
    return TimeUtils::ToShortString(DateTimeUtils::TotalSecondsInt(span));
}

}  // namespace Corvane::SDK::Utils::TimeSpanExtensions
