/*
 * Writes numbers, dates and texts into the placeholders of a text. `FillPlaceholders` finds the
 * placeholders and passes what follows the colon to `FormatArgument::ToText`, unless the caller
 * has its own formatter. Numbers go on to `FormatNumber`, which handles the letter formats itself
 * and leaves other patterns to `FormatCustom`. Both work on `DecimalDigits`, so rounding, padding
 * and separating are done on decimal text and not in floating point.
 */
#include "engine/base/Format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Engine {

namespace {

std::string FormatGeneral(double value, int digits) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
    // Also catches negative zero, which would otherwise be written as "-0".
    if (value == 0) return "0";
    char text[64];
    // The general format switches to an exponent for very large and very small values:
    // 1234567890.0 with 7 digits gives "1.234568E+09".
    char* end = std::to_chars(text, text + sizeof text, value, std::chars_format::general, digits).ptr;
    std::replace(text, end, 'e', 'E');
    return std::string(text, end);
}

// A number's decimal digits, with the sign kept apart.
struct DecimalDigits {
    std::string WholeDigits;
    std::string FractionDigits;
    bool IsNegative = false;

    template <class Number>
    explicit DecimalDigits(Number value) {
        // Fixed notation is long at the extremes: the largest double has 309 whole digits, and the
        // smallest needs over 320 decimal places.
        char text[400];
        char* end = nullptr;
        if constexpr (std::integral<Number>)
            end = std::to_chars(text, text + sizeof text, value).ptr;
        else
            end = std::to_chars(text, text + sizeof text, value, std::chars_format::fixed).ptr;
        std::string_view digits(text, static_cast<std::size_t>(end - text));
        IsNegative = digits.starts_with('-');
        digits.remove_prefix(IsNegative);
        // Without a point, `find` returns the largest possible number, and all the digits are
        // whole ones.
        std::size_t point = std::min(digits.find('.'), digits.size());
        WholeDigits = digits.substr(0, point);
        if (point < digits.size()) FractionDigits = digits.substr(point + 1);
    }

    // Rounds halves away from zero, as people do.
    void Round(std::size_t places) {
        // The first dropped digit decides. It comes from the shortest text that identifies the
        // number, so 2.675 rounds to 2.68 although the double is slightly smaller than that.
        bool roundsUp = FractionDigits.size() > places && FractionDigits[places] >= '5';
        FractionDigits.resize(places, '0');
        // Joined, so that a carry can cross the decimal point: 9.96 with one place is "99", which
        // becomes "00", then "100", and is split into "10" and "0".
        std::string digits = WholeDigits + FractionDigits;
        std::size_t position = digits.size();
        while (roundsUp && position > 0) {
            roundsUp = digits[--position] == '9';
            digits[position] = roundsUp ? '0' : static_cast<char>(digits[position] + 1);
        }
        if (roundsUp) digits.insert(0, 1, '1');
        WholeDigits = digits.substr(0, digits.size() - places);
        FractionDigits = digits.substr(digits.size() - places);
        // -0.04 with one place is written as "0.0", not "-0.0".
        if (digits.find_first_not_of('0') == std::string::npos) IsNegative = false;
    }
    void SeparateThousands() {
        // Goes from right to left, so that a new comma doesn't shift the positions still to come:
        // "1234567", "1234,567", "1,234,567". Stopping at 3 avoids a comma before the first digit.
        for (std::size_t position = WholeDigits.size(); position > 3;)
            WholeDigits.insert(position -= 3, 1, ',');
    }
    std::string Text() const {
        return (IsNegative ? "-" : "") + WholeDigits + (FractionDigits.empty() ? "" : ".") + FractionDigits;
    }
};

// Handles patterns such as "00", "0.0#" or "#,##0 px": 0 always writes a digit, # only a significant one, and
// a comma separates thousands. Text before and after the digits is copied.
std::string FormatCustom(DecimalDigits digits, std::string_view pattern) {
    std::size_t firstDigit = pattern.find_first_of("0#"), lastDigit = pattern.find_last_of("0#");
    // A pattern without a place for digits is written as it is, and the number doesn't appear.
    if (firstDigit == std::string_view::npos) return std::string(pattern);
    std::string_view digitPattern = pattern.substr(firstDigit, lastDigit - firstDigit + 1);
    std::size_t point = std::min(digitPattern.find('.'), digitPattern.size());
    std::string_view wholePattern = digitPattern.substr(0, point),
                     fractionPattern = digitPattern.substr(point);

    auto count = [](std::string_view part, std::string_view symbols) {
        return static_cast<std::size_t>(
            std::ranges::count_if(part, [&](char c) { return symbols.find(c) != std::string_view::npos; }));
    };
    // Rounds to the most places the pattern allows, then drops zeros down to the fewest: with
    // "0.0#", 1.5 becomes "1.50" and then "1.5", while 2 stays "2.0".
    digits.Round(count(fractionPattern, "0#"));
    std::size_t minPlaces = count(fractionPattern, "0");
    while (digits.FractionDigits.size() > minPlaces && digits.FractionDigits.back() == '0')
        digits.FractionDigits.pop_back();
    // A whole part of zeros becomes empty here, and the padding below restores as many as the
    // pattern has: 0 gives "0" with "0", but nothing with "#".
    digits.WholeDigits.erase(0, digits.WholeDigits.find_first_not_of('0'));
    std::size_t width = count(wholePattern, "0");
    if (digits.WholeDigits.size() < width)
        digits.WholeDigits.insert(0, width - digits.WholeDigits.size(), '0');
    // Must follow the padding, so that added zeros are grouped too: 5 with "0,000" gives "0,005".
    if (wholePattern.find(',') != std::string_view::npos) digits.SeparateThousands();
    // The sign goes before the copied text, so -5 with "x0" gives "-x5". It is cleared in `digits`
    // so that `Text` doesn't write it again.
    std::string sign = digits.IsNegative ? "-" : "";
    digits.IsNegative = false;
    return sign + std::string(pattern.substr(0, firstDigit)) + digits.Text() +
           std::string(pattern.substr(lastDigit + 1));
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
        // These have no decimal digits to split or round, so the specifier is ignored.
        if (!std::isfinite(value)) return NumberText(value);
    }
    DecimalDigits digits(value);
    // Standard formats are a letter, with or without a number of digits: "F1", "N0", "D3".
    int precision = -1;
    auto [stop, error] =
        std::from_chars(specifier.data() + 1, specifier.data() + specifier.size(), precision);
    // With a lone letter there is no number to read, and `precision` stays -1, which means the
    // letter's default. Patterns such as "0.0#" fail both tests.
    bool mayBeStandard =
        specifier.size() == 1 || (error == std::errc() && stop == specifier.data() + specifier.size());
    if (mayBeStandard && precision <= 99) {
        // Setting this bit makes letters lower-case and leaves '0' and '#' unchanged. "00" does
        // get here, as '0' with precision 0, but matches no case and goes on to `FormatCustom`.
        switch (specifier[0] | 0x20) {
            case 'd':
                digits.Round(0);
                if (auto width = static_cast<std::size_t>(std::max(precision, 0));
                    digits.WholeDigits.size() < width)
                    digits.WholeDigits.insert(0, width - digits.WholeDigits.size(), '0');
                return digits.Text();
            case 'f':
            case 'n':
                // Rounding comes before separating, because it needs plain digits and may add one:
                // 999.999 with "N2" becomes "1000.00", then "1,000.00".
                digits.Round(static_cast<std::size_t>(precision < 0 ? 2 : precision));
                if ((specifier[0] | 0x20) == 'n') digits.SeparateThousands();
                return digits.Text();
            default:
                break;
        }
    }
    return FormatCustom(digits, specifier);
}

}  // namespace

// Seven digits hide the error of the conversion to double: 0.1f is written as "0.1".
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

std::string FillPlaceholders(std::string_view text, std::initializer_list<FormatArgument> arguments,
                             const ArgumentFormatter& formatter) {
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        char c = text[i];
        // Doubled braces are handled first, so "{{0}}" gives "{0}" and no argument is filled in.
        if ((c == '{' || c == '}') && i + 1 < text.size() && text[i + 1] == c) {
            result += c;
            ++i;
            continue;
        }
        // A single closing brace, or an opening one that is never closed, is copied like other
        // characters.
        std::size_t end = c == '{' ? text.find('}', i) : std::string_view::npos;
        if (end == std::string_view::npos) {
            result += c;
            continue;
        }
        std::string_view placeholder = text.substr(i + 1, end - i - 1);
        std::size_t index = 0;
        auto [stop, error] =
            std::from_chars(placeholder.data(), placeholder.data() + placeholder.size(), index);
        // For "{0:00}", the index is 0, the suffix ":00" and the specifier "00".
        std::string_view suffix = placeholder.substr(static_cast<std::size_t>(stop - placeholder.data()));
        if (error != std::errc() || index >= arguments.size() || (!suffix.empty() && suffix[0] != ':')) {
            result += text.substr(i, end - i + 1);
        } else {
            const FormatArgument& argument = arguments.begin()[index];
            std::string_view specifier = suffix.empty() ? suffix : suffix.substr(1);
            // The inserted text isn't searched again, so braces in an argument are left alone.
            result += formatter ? formatter(argument, specifier) : argument.ToText(specifier);
        }
        i = end;
    }
    return result;
}

}  // namespace Engine
