#pragma once

#include "engine/graphics/Font.h"
#include "engine/graphics/RichText.h"

#include <cstdint>
#include <string_view>
#include <vector>

namespace Engine {

// A glyph of a shaped text. Lengths in this file are fractions of the text's size, so a text needn't be
// shaped again when its size changes. Only `TextShaper::FontSizeOf` returns an absolute size.
struct TextGlyph {
    Font::StyledFace StyledFace;
    std::uint32_t Glyph = 0;
    // Relative to the left end of its character's baseline.
    float X = 0;
    float Y = 0;
};

// What readers see as one character: a letter with its marks, a Hindi syllable, a sprite. It can consist of
// several code points.
struct ShapedCharacter {
    // A line breaks at a `Poor` place only if it has no `Allowed` one.
    enum class Break : std::uint8_t { None, Poor, Allowed, Required };

    // The range of its code points in the text without tags.
    std::uint32_t Begin = 0;
    std::uint32_t End = 0;
    std::uint32_t FirstGlyph = 0;
    std::uint32_t GlyphCount = 0;
    std::uint32_t Run = 0;
    float Advance = 0;
    Break BreakAfter = Break::None;
    bool IsSpace = false;
};

// Turns a text into glyphs: finds a font for each code point, joins code points into characters, and finds
// where lines may end.
class TextShaper {
public:
    // The empty space on each side of a sprite.
    static constexpr float SpriteGap = 0.06f;

    // If `withEllipsis`, one more character follows the text: "…".
    void Shape(std::string_view text, const TextStyle& style, bool withEllipsis);

    const RichText& Text() const { return _text; }
    const std::vector<ShapedCharacter>& Characters() const { return _characters; }
    const std::vector<TextGlyph>& Glyphs() const { return _glyphs; }
    // The size that a character has in this style.
    float FontSizeOf(const ShapedCharacter& character, const TextStyle& style) const {
        const TagFormatting& formatting = _text.Runs[character.Run].Formatting;
        return (formatting.Size > 0 ? formatting.Size : style.Size) * formatting.SizeFactor;
    }
    // How far the style's font reaches above and below the baseline.
    float Ascent() const { return _ascent; }
    float Descent() const { return _descent; }

private:
    void ShapePart(const Font::StyledFace& font, std::size_t begin, std::size_t end, std::uint32_t run,
                   std::uint32_t script);
    void AddSprite(const TextStyle& style, std::size_t index, std::uint32_t run);
    void FindBreaks();

    RichText _text;
    std::vector<ShapedCharacter> _characters;
    std::vector<TextGlyph> _glyphs;
    std::vector<ShapedGlyph> _shapedGlyphs;
    std::u32string _breakText;
    std::vector<char> _breaks;
    // Stands for `ShapedCharacter::Break::Poor` in `_breaks`, among the line-breaking library's own values.
    static constexpr char PoorBreak = 100;
    float _ascent = 0;
    float _descent = 0;
};

}  // namespace Engine
