#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// An exact decimal number that keeps its number of decimal places: 1.50 stays "1.50". For prices; holds 18
// digits.
struct Decimal {
    // The digits without the decimal point, and how many of them come after it: 1.50 is 150 and 2.
    long long Coefficient = 0;
    int DecimalPlaces = 0;

    // Rounds to 15 significant digits and drops zeros at the end of the fraction. Returns 0 if the value is
    // too large.
    static Decimal FromDouble(double value);
    static std::optional<Decimal> Parse(std::string_view text);
    std::string ToText() const;
    double ToDouble() const;

    bool operator==(const Decimal&) const = default;
};

}  // namespace Engine
