#pragma once

#include "game/Namespaces.h"

#include <string>

// Formats durations for timers, starting with the largest unit needed.
namespace Corvane::SDK::Utils::TimeUtils {

// "1d 01:01" (no seconds), "01:02:05", "01:05", "00:05".
std::string ToShortString(int seconds);
// "1d 01h 01m", "01h 02m 05s", "01m 05s", "05s".
std::string ToFullString(int seconds);
// Like `ToFullString`, in the player's language.
std::string ToFullStringLocalized(int seconds);
// Minutes and seconds only: "125:00".
std::string SecondsToMinutesShort(int seconds);

}  // namespace Corvane::SDK::Utils::TimeUtils
