#pragma once

#include "engine/base/Color.h"
#include "engine/graphics/TextStyle.h"

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The formatting that tags give to a part of a text.
struct TagFormatting {
    std::optional<Engine::Color> Color;
    std::optional<TextAlign> Align;
    // If above 0, replaces `TextStyle::Size`.
    float Size = 0;
    float SizeFactor = 1;
    bool Bold = false;
    bool Italic = false;
    // The index in `TextSprites` of the sprite shown instead of text; -1 for none.
    int SpriteIndex = -1;

    bool operator==(const TagFormatting&) const = default;
};

struct TextRun {
    std::size_t Begin = 0;
    std::size_t End = 0;
    TagFormatting Formatting;
};

// A text without its tags, and the formatting that they gave it. The tags are <b> <i> <color=#RRGGBB[AA]>
// <color=red> <size=24> <size=150%> <align=center> <sprite=3>. All but the last are closed by </name> and can
// be nested freely. Anything else in angle brackets stays in the text.
struct RichText {
    // Stands for a sprite in `Text`.
    static constexpr char32_t SpritePlaceholder = U'\uFFFC';

    std::u32string Text;
    // Together, these cover the whole text without gaps.
    std::vector<TextRun> Runs;

    void Read(std::string_view text, bool withTags = true);
    // Escapes text typed by players, so that `Read` doesn't take any of it for tags.
    static std::string EscapeTags(std::string_view typed);

    // A tag not yet closed, and the formatting before it.
    struct OpenTag {
        int Kind;
        TagFormatting FormattingBefore;
    };
    // Only used by `Read`. Kept so that the next call can reuse the memory.
    std::vector<OpenTag> OpenTags;
};

// Removes the first code point from a text, which must not be empty, and returns it. Invalid bytes read as
// U+FFFD.
char32_t TakeCodePoint(std::string_view& utf8);
// Whether `RichText::Read` skips this code point. It skips most control characters, such as the first half of
// "\r\n".
bool IsSkippedCodePoint(char32_t codePoint);

}  // namespace Engine
