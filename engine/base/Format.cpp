#include "engine/base/Format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Engine {

namespace {

std::string FormatGeneral(double value, int digits) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
    if (value == 0) return "0";
    char text[64];
    char* end = std::to_chars(text, text + sizeof text, value, std::chars_format::general, digits).ptr;
    std::replace(text, end, 'e', 'E');
    return std::string(text, end);
}

// A number's decimal digits, with the sign kept apart.
struct DecimalDigits {
    std::string Whole;
    std::string Fraction;
    bool IsNegative = false;

    template <class Number>
    explicit DecimalDigits(Number value) {
        char text[400];
        char* end = nullptr;
        if constexpr (std::integral<Number>)
            end = std::to_chars(text, text + sizeof text, value).ptr;
        else
            end = std::to_chars(text, text + sizeof text, value, std::chars_format::fixed).ptr;
        std::string_view digits(text, static_cast<std::size_t>(end - text));
        IsNegative = digits.starts_with('-');
        digits.remove_prefix(IsNegative);
        std::size_t point = std::min(digits.find('.'), digits.size());
        Whole = digits.substr(0, point);
        if (point < digits.size()) Fraction = digits.substr(point + 1);
    }

    // Rounds halves away from zero, as people do.
    void Round(std::size_t places) {
        bool roundsUp = Fraction.size() > places && Fraction[places] >= '5';
        Fraction.resize(places, '0');
        std::string digits = Whole + Fraction;
        std::size_t at = digits.size();
        while (roundsUp && at > 0) {
            roundsUp = digits[--at] == '9';
            digits[at] = roundsUp ? '0' : static_cast<char>(digits[at] + 1);
        }
        if (roundsUp) digits.insert(0, 1, '1');
        Whole = digits.substr(0, digits.size() - places);
        Fraction = digits.substr(digits.size() - places);
        if (digits.find_first_not_of('0') == std::string::npos) IsNegative = false;
    }
    void Group() {
        for (std::size_t at = Whole.size(); at > 3;) Whole.insert(at -= 3, 1, ',');
    }
    std::string Text() const {
        return (IsNegative ? "-" : "") + Whole + (Fraction.empty() ? "" : ".") + Fraction;
    }
};

// Handles patterns such as "00", "0.0#" or "#,##0 px": 0 always writes a digit, # only a significant one, and
// a comma separates thousands. Text before and after the digits is copied.
std::string FormatCustom(DecimalDigits digits, std::string_view pattern) {
    std::size_t first = pattern.find_first_of("0#"), last = pattern.find_last_of("0#");
    if (first == std::string_view::npos) return std::string(pattern);
    std::string_view places = pattern.substr(first, last - first + 1);
    std::size_t point = std::min(places.find('.'), places.size());
    std::string_view whole = places.substr(0, point), fraction = places.substr(point);

    auto count = [](std::string_view part, std::string_view kinds) {
        return static_cast<std::size_t>(
            std::ranges::count_if(part, [&](char c) { return kinds.find(c) != std::string_view::npos; }));
    };
    digits.Round(count(fraction, "0#"));
    std::size_t needed = count(fraction, "0");
    while (digits.Fraction.size() > needed && digits.Fraction.back() == '0') digits.Fraction.pop_back();
    digits.Whole.erase(0, digits.Whole.find_first_not_of('0'));
    std::size_t width = count(whole, "0");
    if (digits.Whole.size() < width) digits.Whole.insert(0, width - digits.Whole.size(), '0');
    if (whole.find(',') != std::string_view::npos) digits.Group();
    std::string sign = digits.IsNegative ? "-" : "";
    digits.IsNegative = false;
    return sign + std::string(pattern.substr(0, first)) + digits.Text() +
           std::string(pattern.substr(last + 1));
}

template <class Number>
std::string FormatNumber(Number value, std::string_view specifier) {
    if (specifier.empty()) {
        if constexpr (std::integral<Number>)
            return std::to_string(value);
        else
            return NumberText(value);
    }
    if constexpr (!std::integral<Number>) {
        if (!std::isfinite(value)) return NumberText(value);
    }
    DecimalDigits digits(value);
    // A letter, with or without a number of digits: "F1", "N0", "D3".
    int places = -1;
    auto [stop, error] = std::from_chars(specifier.data() + 1, specifier.data() + specifier.size(), places);
    bool isStandard =
        specifier.size() == 1 || (error == std::errc() && stop == specifier.data() + specifier.size());
    if (isStandard && places <= 99) {
        switch (specifier[0] | 0x20) {
            case 'd':
                digits.Round(0);
                if (auto width = static_cast<std::size_t>(std::max(places, 0)); digits.Whole.size() < width)
                    digits.Whole.insert(0, width - digits.Whole.size(), '0');
                return digits.Text();
            case 'f':
            case 'n':
                digits.Round(static_cast<std::size_t>(places < 0 ? 2 : places));
                if ((specifier[0] | 0x20) == 'n') digits.Group();
                return digits.Text();
            default:
                break;
        }
    }
    return FormatCustom(digits, specifier);
}

}  // namespace

std::string NumberText(float value) { return FormatGeneral(value, 7); }
std::string NumberText(double value) { return FormatGeneral(value, 15); }

std::string FormatArgument::ToText(std::string_view specifier) const {
    return std::visit(
        [&](const auto& value) -> std::string {
            using Value = std::decay_t<decltype(value)>;
            if constexpr (std::same_as<Value, std::monostate>)
                return "";
            else if constexpr (std::same_as<Value, std::string>)
                return value;
            else if constexpr (std::same_as<Value, DateTime>)
                return specifier.empty() ? value.Format("MM/dd/yyyy HH:mm:ss") : value.Format(specifier);
            else
                return FormatNumber(value, specifier);
        },
        _value);
}

std::string FormatList(std::string_view text, std::initializer_list<FormatArgument> arguments,
                       const ArgumentFormatter& formatter) {
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        char c = text[i];
        if ((c == '{' || c == '}') && i + 1 < text.size() && text[i + 1] == c) {
            result += c;
            ++i;
            continue;
        }
        std::size_t end = c == '{' ? text.find('}', i) : std::string_view::npos;
        if (end == std::string_view::npos) {
            result += c;
            continue;
        }
        std::string_view placeholder = text.substr(i + 1, end - i - 1);
        std::size_t index = 0;
        auto [stop, error] =
            std::from_chars(placeholder.data(), placeholder.data() + placeholder.size(), index);
        std::string_view rest = placeholder.substr(static_cast<std::size_t>(stop - placeholder.data()));
        if (error != std::errc() || index >= arguments.size() || (!rest.empty() && rest[0] != ':')) {
            result += text.substr(i, end - i + 1);
        } else {
            const FormatArgument& argument = arguments.begin()[index];
            std::string_view specifier = rest.empty() ? rest : rest.substr(1);
            result += formatter ? formatter(argument, specifier) : argument.ToText(specifier);
        }
        i = end;
    }
    return result;
}

}  // namespace Engine
