#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// A unique identifier. `Bytes` has the same order as the digits in the text.
struct Guid {
    std::array<std::uint8_t, 16> Bytes{};

    static Guid New();
    // Accepts upper and lower case, with or without hyphens.
    static std::optional<Guid> Parse(std::string_view text);
    // Returns lower-case digits with hyphens: "01234567-89ab-cdef-0123-456789abcdef".
    std::string ToText() const;

    constexpr auto operator<=>(const Guid&) const = default;
};

}  // namespace Engine
