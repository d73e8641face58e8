#pragma once

#include <compare>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// A version of two to four parts. A missing part is -1, so 1.4 comes before 1.4.0.
struct Version {
    int Major = 0;
    int Minor = 0;
    int Build = -1;
    int Revision = -1;

    // Leaves out missing parts: "1.4.1".
    std::string ToText() const;
    // Accepts two to four whole numbers separated by dots.
    static std::optional<Version> Parse(std::string_view text);

    constexpr auto operator<=>(const Version&) const = default;
};

}  // namespace Engine
