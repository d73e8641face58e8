/*
 * Splits seconds into larger units by integer division, then lets the largest positive unit choose
 * the format.
 */
#include "game/app/TimeUtils.h"

#include <cstdio>
#include <cstdlib>

namespace Corvane::SDK::Utils::TimeUtils {

std::string ToShortString(int seconds) {
    int days = seconds / 86400;
    // The remainder drops whole days: 90061 seconds are 25 hours, which leaves 1 beside the 1 day.
    int hours = seconds / 3600 % 24;
    int minutes = seconds / 60 % 60;
    seconds %= 60;
    char text[32];
    if (days > 0) {
        std::snprintf(text, sizeof text, "%dd %02d:%02d", days, hours, minutes);
    } else if (hours > 0) {
        std::snprintf(text, sizeof text, "%02d:%02d:%02d", hours, minutes, seconds);
    } else if (minutes > 0) {
        std::snprintf(text, sizeof text, "%02d:%02d", minutes, seconds);
    } else {
        // The sign is written apart from the padded digits, so -5 gives "00:-05".
        std::snprintf(text, sizeof text, "00:%s%02d", seconds < 0 ? "-" : "", std::abs(seconds));
    }
    return text;
}

}  // namespace Corvane::SDK::Utils::TimeUtils
