/*
 * Creates random identifiers and converts them to and from hexadecimal text. `Parse` and `ToText`
 * both go byte by byte, high digit first. They agree on hyphens before bytes 4, 6, 8 and 10, which
 * gives groups of 8, 4, 4, 4 and 12 digits.
 */
#include "engine/base/Guid.h"

#include "engine/base/SecureRandom.h"

#include <algorithm>

namespace Engine {

namespace {

constexpr std::string_view HexDigits = "0123456789abcdef";

int HexValue(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    // Turns 'A' to 'F' into lower case. What is still not a hexadecimal digit gives -1.
    c = static_cast<char>(c | 0x20);
    return c >= 'a' && c <= 'f' ? c - 'a' + 10 : -1;
}

}  // namespace

Guid Guid::New() {
    Guid guid;
    std::ranges::copy(SecureRandomBytes(16), guid.Bytes.begin());
    // RFC 4122: version 4 (random), variant 1.
    guid.Bytes[6] = static_cast<std::uint8_t>((guid.Bytes[6] & 0x0f) | 0x40);
    guid.Bytes[8] = static_cast<std::uint8_t>((guid.Bytes[8] & 0x3f) | 0x80);
    return guid;
}

std::optional<Guid> Guid::Parse(std::string_view text) {
    bool hasHyphens = text.size() == 36;
    // 32 digits, with or without 4 hyphens, are exactly what the loop reads, so this check keeps
    // `position` inside the text.
    if (!hasHyphens && text.size() != 32) return std::nullopt;
    Guid guid;
    std::size_t position = 0;
    for (std::size_t i = 0; i < 16; ++i) {
        if (hasHyphens && (i == 4 || i == 6 || i == 8 || i == 10) && text[position++] != '-')
            return std::nullopt;
        // The two variables are initialized in order, so the first character is the high digit:
        // "a5" gives 10 and 5, or 165.
        int high = HexValue(text[position++]), low = HexValue(text[position++]);
        if (high < 0 || low < 0) return std::nullopt;
        guid.Bytes[i] = static_cast<std::uint8_t>(high << 4 | low);
    }
    return guid;
}

std::string Guid::ToText() const {
    std::string text;
    for (std::size_t i = 0; i < 16; ++i) {
        if (i == 4 || i == 6 || i == 8 || i == 10) text += '-';
        text += HexDigits[Bytes[i] >> 4];
        text += HexDigits[Bytes[i] & 15];
    }
    return text;
}

}  // namespace Engine
