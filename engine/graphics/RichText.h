#pragma once

#include "engine/base/Color.h"
#include "engine/graphics/TextStyle.h"

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// What the tags around a part of a text ask for.
struct TextTags {
    std::optional<Engine::Color> Color;
    std::optional<TextAlign> Align;
    // Above 0 in place of the style's size.
    float Size = 0;
    float SizeFactor = 1;
    bool Bold = false;
    bool Italic = false;
    // Number of the picture that stands here, or -1.
    int Sprite = -1;

    bool operator==(const TextTags&) const = default;
};

struct TextRun {
    std::size_t Begin = 0;
    std::size_t End = 0;
    TextTags Tags;
};

// A text freed of its tags: <b> <i> <color=#RRGGBB[AA]> <color=red> <size=24> <size=150%>
// <align=center> <sprite=3>, each but the last closed by </name>, nested as one likes. What is no such tag
// stays in the text.
struct RichText {
    // Stands in the text for a picture.
    static constexpr char32_t SpriteMark = U'\uFFFC';

    std::u32string Text;
    // Without gaps, from the first character to the last.
    std::vector<TextRun> Runs;

    void Read(std::string_view text, bool withTags = true);
    // Reads as it stands there, also between tags: for what players have typed.
    static std::string Literal(std::string_view typed);

    // A tag not yet closed, and what held before it. Kept from text to text for its memory.
    struct OpenTag {
        int Kind;
        TextTags Before;
    };
    std::vector<OpenTag> OpenTags;
};

// Takes one character off the front. Damaged bytes read as U+FFFD.
char32_t TakeCharacter(std::string_view& utf8);
// Control characters that texts pass over, such as the first half of "\r\n".
bool IsLeftOut(char32_t character);

}  // namespace Engine
