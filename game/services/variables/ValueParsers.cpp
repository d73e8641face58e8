/*
 * Converts text into an `int`, a `float` or a `bool`, and returns `nullopt` for text that doesn't
 * fit. Both number parsers build on `ParseNumber`, which strips signs and brackets, then keeps the
 * significant digits as text and the position of the point as a power of ten. In this form,
 * `TryParseIntValue` can tell whole numbers from fractions without rounding, and
 * `TryParseFloatValue` can rule out extreme sizes before it converts anything.
 */
#include "game/services/variables/ValueParsers.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <string>

namespace RemoteVariables {

namespace {

constexpr std::string_view WhiteSpace = "\t\n\v\f\r ";
// This takes two bytes in UTF-8, so it is compared as a string and not as a single `char`.
constexpr std::string_view CurrencySign = "\u00a4";

std::string_view Trim(std::string_view text) {
    std::size_t begin = text.find_first_not_of(WhiteSpace);
    if (begin == text.npos) return {};
    return text.substr(begin, text.find_last_not_of(WhiteSpace) + 1 - begin);
}

bool IsDigit(char c) { return c >= '0' && c <= '9'; }

// The value is 0.Digits times ten to the power of Exponent. Digits has no zeros at either end.
struct ParsedNumber {
    bool IsNegative = false;
    std::string Digits;
    long long Exponent = 0;
};

// Strips signs, brackets and the currency sign from around a number. A minus sign or brackets set
// `isNegative`. Returns false if a bracket isn't closed.
bool StripSignAndCurrency(std::string_view& text, bool& isNegative) {
    text = Trim(text);
    bool hasSign = false;
    bool hasCurrency = false;
    // Brackets count as the sign, so "(5)" is -5, but "(-5)" is refused: its minus sign is left in
    // the text, where `ParseNumber` stops at it.
    if (text.starts_with('(')) {
        if (!text.ends_with(')')) return false;
        text = Trim(text.substr(1, text.size() - 2));
        isNegative = hasSign = true;
    }
    // The two signs may come in either order, so look again after each find: "-¤5" loses its minus
    // sign in the first round and the currency sign in the second. Each kind is removed at most
    // once, so the loop ends.
    for (bool found = true; found && !text.empty();) {
        found = false;
        for (bool atFront : {true, false}) {
            char edge = text.empty() ? '0' : atFront ? text.front() : text.back();
            if (!hasSign && (edge == '+' || edge == '-')) {
                text = text.substr(atFront, text.size() - 1);
                isNegative = edge == '-';
                hasSign = found = true;
            } else if (!hasCurrency &&
                       (atFront ? text.starts_with(CurrencySign) : text.ends_with(CurrencySign))) {
                text = text.substr(atFront ? CurrencySign.size() : 0, text.size() - CurrencySign.size());
                // Spaces may stand beside the currency sign, but not between a plus or minus sign
                // and the digits: "- 5" is refused.
                text = Trim(text);
                hasCurrency = found = true;
            }
        }
    }
    return true;
}

std::optional<ParsedNumber> ParseNumber(std::string_view text) {
    ParsedNumber number;
    if (!StripSignAndCurrency(text, number.IsNegative)) return std::nullopt;

    std::size_t i = 0;
    bool hasDigits = false;
    bool hasPoint = false;
    // Commas are skipped anywhere between the first digit and the point. "1,234.50" gives the
    // digits 123450 and the exponent 4. The last zero is removed further down, which leaves
    // 0.12345 times ten to the power of 4.
    for (; i < text.size(); ++i) {
        char c = text[i];
        if (IsDigit(c)) {
            hasDigits = true;
            // Zeros before the first other digit only move the point: "0.05" gives the digit 5 and
            // the exponent -1.
            if (c == '0' && number.Digits.empty()) {
                if (hasPoint) --number.Exponent;
            } else {
                number.Digits += c;
                if (!hasPoint) ++number.Exponent;
            }
        } else if (c == '.' && !hasPoint) {
            hasPoint = true;
        } else if (c != ',' || !hasDigits || hasPoint) {
            break;
        }
    }
    if (!hasDigits) return std::nullopt;
    if (i < text.size()) {
        if (text[i] != 'e' && text[i] != 'E') return std::nullopt;
        bool isExponentNegative = text.substr(++i).starts_with('-');
        if (isExponentNegative || text.substr(i).starts_with('+')) ++i;
        if (i == text.size() || !std::all_of(text.begin() + static_cast<long>(i), text.end(), IsDigit))
            return std::nullopt;
        // The cap keeps a long row of exponent digits from overflowing.
        long long exponent = 0;
        for (; i < text.size(); ++i)
            exponent = std::min(exponent * 10 + (text[i] - '0'), 1'000'000'000'000LL);
        number.Exponent += isExponentNegative ? -exponent : exponent;
    }
    // If all digits were zeros, `Digits` is empty here. The search then returns `npos`, and adding
    // 1 wraps it to 0, which is a valid position.
    number.Digits.erase(number.Digits.find_last_not_of('0') + 1);
    return number;
}

}  // namespace

std::optional<int> TryParseIntValue(std::string_view text) {
    std::optional<ParsedNumber> number = ParseNumber(text);
    if (!number) return std::nullopt;
    if (number->Digits.empty()) return 0;
    long long count = static_cast<long long>(number->Digits.size());
    // With more digits than places before the point, the number is a fraction: "12.5" has three
    // digits and the exponent 2. "12.0" passes, as its zero is gone. The limit of 10 places,
    // enough for any `int`, also keeps `std::stoll` from overflowing.
    if (number->Exponent < count || number->Exponent > 10) return std::nullopt;
    // Puts back the zeros that `ParseNumber` removed: "1200" arrives as the digits 12 with the
    // exponent 4 and gets two zeros.
    number->Digits.append(static_cast<std::size_t>(number->Exponent - count), '0');
    long long value = std::stoll(number->Digits);
    if (number->IsNegative) value = -value;
    if (value < std::numeric_limits<int>::min() || value > std::numeric_limits<int>::max())
        return std::nullopt;
    return static_cast<int>(value);
}

std::optional<float> TryParseFloatValue(std::string_view text) {
    std::optional<ParsedNumber> number = ParseNumber(text);
    if (!number) return std::nullopt;
    float value = 0;
    // Numbers below 1e-60 are 0 as a float. Those from 1e40 on are infinite, which isn't a usable value.
    if (!number->Digits.empty() && number->Exponent > -60) {
        if (number->Exponent > 40) return std::nullopt;
        std::string normalised = "0." + number->Digits + "e" + std::to_string(number->Exponent);
        auto result = std::from_chars(normalised.data(), normalised.data() + normalised.size(), value);
        if (result.ec == std::errc::result_out_of_range) {
            // Numbers that are too large and too small give the same error, so the exponent has to
            // tell them apart.
            if (number->Exponent > 0) return std::nullopt;
            value = 0;
        }
    }
    return number->IsNegative ? -value : value;
}

std::optional<bool> TryParseBoolValue(std::string_view text) {
    std::string word(Trim(text));
    for (char& c : word) {
        if (c >= 'A' && c <= 'Z') c = static_cast<char>(c + ('a' - 'A'));
    }
    // Only these two words count, in any case; "1" and "0" are refused.
    if (word == "true") return true;
    if (word == "false") return false;
    return std::nullopt;
}

}  // namespace RemoteVariables
