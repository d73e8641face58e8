#include "game/services/localization/TimeUtils.h"

#include "engine/base/Format.h"
#include "game/services/localization/TranslationManager.h"

namespace Corvane::SDK::Utils::TimeUtils {

namespace {

// A duration in up to three units, largest first: 1 day, 2 hours and 3 minutes.
struct Parts {
    // 0 for days, 1 for hours, 2 for minutes, 3 for seconds.
    int LargestUnitIndex;
    // The number of these units, and of the next two smaller ones.
    int Amount;
    int NextAmount = 0;
    int LastAmount = 0;

    // `format` may leave out the later amounts.
    std::string FormatWith(std::string_view format) const {
        return Format(format, Amount, NextAmount, LastAmount);
    }
};

Parts SplitIntoUnits(int seconds) {
    int days = seconds / 86400;
    int hours = seconds / 3600 % 24;
    int minutes = seconds / 60 % 60;
    seconds %= 60;
    if (days > 0) return {0, days, hours, minutes};
    if (hours > 0) return {1, hours, minutes, seconds};
    if (minutes > 0) return {2, minutes, seconds};
    return {3, seconds};
}

}  // namespace

std::string ToShortString(int seconds) {
    static constexpr std::string_view formats[] = {"{0}d {1:00}:{2:00}", "{0:00}:{1:00}:{2:00}",
                                                   "{0:00}:{1:00}", "00:{0:00}"};
    Parts parts = SplitIntoUnits(seconds);
    return parts.FormatWith(formats[parts.LargestUnitIndex]);
}

std::string ToFullString(int seconds) {
    static constexpr std::string_view formats[] = {"{0}d {1:00}h {2:00}m", "{0:00}h {1:00}m {2:00}s",
                                                   "{0:00}m {1:00}s", "{0:00}s"};
    Parts parts = SplitIntoUnits(seconds);
    return parts.FormatWith(formats[parts.LargestUnitIndex]);
}

std::string ToFullStringLocalized(int seconds) {
    static const std::string keys[] = {"time.days", "time.hours", "time.minutes", "time.seconds"};
    Parts parts = SplitIntoUnits(seconds);
    return parts.FormatWith(Localization::TranslationManager::GetTranslation(keys[parts.LargestUnitIndex]));
}

std::string SecondsToMinutesShort(int seconds) { return Format("{0:00}:{1:00}", seconds / 60, seconds % 60); }

}  // namespace Corvane::SDK::Utils::TimeUtils
