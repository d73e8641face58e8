/*
 * Converts versions to text and back, with -1 standing for a missing part in both directions.
 */
#include "engine/base/Version.h"

#include <charconv>

namespace Engine {

std::string Version::ToText() const {
    std::string text = std::to_string(Major) + "." + std::to_string(Minor);
    if (Build >= 0) text += "." + std::to_string(Build);
    // A revision without a build is left out, as it would be read back as the build.
    if (Build >= 0 && Revision >= 0) text += "." + std::to_string(Revision);
    return text;
}

std::optional<Version> Version::Parse(std::string_view text) {
    Version version;
    int* parts[] = {&version.Major, &version.Minor, &version.Build, &version.Revision};
    const char* next = text.data();
    const char* end = next + text.size();
    for (int count = 0; count < 4; ++count) {
        auto [stop, error] = std::from_chars(next, end, *parts[count]);
        // `from_chars` accepts a minus sign, but "1.4.-1" would pass for a missing part.
        if (error != std::errc() || *next == '-') return std::nullopt;
        if (stop == end) return count >= 1 ? std::optional(version) : std::nullopt;
        if (*stop != '.') return std::nullopt;
        next = stop + 1;
    }
    // Reached if a dot follows the fourth part.
    return std::nullopt;
}

}  // namespace Engine
