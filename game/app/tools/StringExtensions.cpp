/*
 * Converts names to lower case with underscores, and reads GUIDs whose first groups have their
 * bytes reversed.
 */
#include "game/app/tools/StringExtensions.h"

#include <algorithm>

namespace Corvane::SDK::Utils {

std::string ToUnderscoreCase(std::string_view text) {
    std::string result;
    for (char letter : text) {
        bool isUpper = letter >= 'A' && letter <= 'Z';
        // Every capital but a leading one gets an underscore, so "UIShow" becomes "u_i_show".
        if (isUpper && !result.empty()) result += '_';
        result += isUpper ? static_cast<char>(letter - 'A' + 'a') : letter;
    }
    return result;
}

std::optional<Guid> ToGuid(std::string_view digits) {
    // This also refuses the usual text with dashes, which has 36 characters.
    if (digits.size() != 32) return std::nullopt;
    std::optional<Guid> guid = Guid::Parse(digits);
    if (!guid) return std::nullopt;
    auto bytes = guid->Bytes.begin();
    // The groups are 4, 2 and 2 bytes long: leading digits 00112233 become 33221100. The last 8
    // bytes keep their order.
    std::reverse(bytes, bytes + 4);
    std::reverse(bytes + 4, bytes + 6);
    std::reverse(bytes + 6, bytes + 8);
    return guid;
}

}  // namespace Corvane::SDK::Utils
