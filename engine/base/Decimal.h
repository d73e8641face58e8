#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// An exact decimal number that remembers how many places it was given: 1.50 stays "1.50". For prices; holds
// 18 digits.
struct Decimal {
    // The number without its point, and how many digits stand behind it: 1.50 is 150 and 2.
    long long Digits = 0;
    int Places = 0;

    // Keeps 15 digits at most and no zeros at the end.
    static Decimal Of(double value);
    static std::optional<Decimal> Parse(std::string_view text);
    std::string ToText() const;
    double ToDouble() const;

    bool operator==(const Decimal&) const = default;
};

}  // namespace Engine
