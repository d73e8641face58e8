#include "engine/base/Decimal.h"

#include <charconv>

namespace Engine {

Decimal Decimal::FromDouble(double value) {
    // Round to 15 digits by writing the value as "-1.23450000000000e+02" and reading that back. Then write it
    // without the exponent, which `Parse` doesn't accept.
    char text[400];
    char* end = std::to_chars(text, text + sizeof text, value, std::chars_format::scientific, 14).ptr;
    double rounded = 0;
    std::from_chars(text, end, rounded);
    end = std::to_chars(text, text + sizeof text, rounded, std::chars_format::fixed).ptr;
    // NaN and infinity have no digits to parse, so they become 0 too.
    return Parse(std::string_view(text, static_cast<std::size_t>(end - text))).value_or(Decimal{});
}

std::optional<Decimal> Decimal::Parse(std::string_view text) {
    std::string digits(text);
    Decimal decimal;
    // "-1.50" becomes "-150" with 2 places. A second point stays in the text, so the check below
    // that all of it was read fails.
    if (std::size_t point = digits.find('.'); point != std::string::npos) {
        decimal.DecimalPlaces = static_cast<int>(digits.size() - point - 1);
        digits.erase(point, 1);
    }
    const char* end = digits.data() + digits.size();
    auto [stop, error] = std::from_chars(digits.data(), end, decimal.Coefficient);
    return error == std::errc() && stop == end ? std::optional(decimal) : std::nullopt;
}

std::string Decimal::ToText() const {
    std::string text = std::to_string(Coefficient < 0 ? -Coefficient : Coefficient);
    auto places = static_cast<std::size_t>(DecimalPlaces);
    // At least one digit must stand before the point: 5 with 2 places becomes "005", then "0.05".
    if (text.size() <= places) text.insert(0, places + 1 - text.size(), '0');
    if (places > 0) text.insert(text.size() - places, 1, '.');
    return Coefficient < 0 ? "-" + text : text;
}

double Decimal::ToDouble() const {
    std::string text = ToText();
    double value = 0;
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
}

}  // namespace Engine
