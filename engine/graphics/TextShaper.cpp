#include "engine/graphics/TextShaper.h"

#include "engine/graphics/Sprite.h"

#include <algorithm>

#include <hb.h>
#include <linebreak.h>

namespace Engine {

namespace {

constexpr float MissingGlyphAdvance = 0.6f;

// The writing system of a code point, or 0 if it is common to all of them, like digits and punctuation.
std::uint32_t ScriptOf(char32_t codePoint) {
    hb_script_t script = hb_unicode_script(hb_unicode_funcs_get_default(), codePoint);
    bool isShared =
        script == HB_SCRIPT_COMMON || script == HB_SCRIPT_INHERITED || script == HB_SCRIPT_UNKNOWN;
    return isShared ? 0 : script;
}

// Marks and joiners use the font of the letter before them, even if that font lacks them.
bool IsMarkOrJoiner(char32_t codePoint) {
    hb_unicode_general_category_t category =
        hb_unicode_general_category(hb_unicode_funcs_get_default(), codePoint);
    return category == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_FORMAT;
}

// Spaces and punctuation look best in the font of the words that they follow.
bool IsPunctuationOrSpace(char32_t codePoint) {
    hb_unicode_general_category_t category =
        hb_unicode_general_category(hb_unicode_funcs_get_default(), codePoint);
    return (category >= HB_UNICODE_GENERAL_CATEGORY_CONNECT_PUNCTUATION &&
            category <= HB_UNICODE_GENERAL_CATEGORY_OPEN_PUNCTUATION) ||
           category == HB_UNICODE_GENERAL_CATEGORY_SPACE_SEPARATOR;
}

bool IsHangul(char32_t codePoint) { return codePoint >= 0xac00 && codePoint < 0xd7a4; }
bool IsHiragana(char32_t codePoint) { return codePoint >= 0x3041 && codePoint < 0x30a0; }
bool IsKatakana(char32_t codePoint) { return codePoint >= 0x30a1 && codePoint < 0x3100; }
bool IsKanji(char32_t codePoint) { return codePoint >= 0x3400 && codePoint < 0xa000; }

bool IsCyrillic(char32_t codePoint) { return codePoint >= 0x400 && codePoint < 0x500; }

// Whether a Japanese phrase can end between two code points. Japanese has no spaces, but most phrases begin
// with kanji or katakana and end with hiragana: 地面はただの|提案です. Some hiragana don't count as an end,
// as they also occur before kanji within a word: 掘り出す.
bool CanPhraseEndBetween(char32_t last, char32_t next) {
    constexpr std::u32string_view HiraganaWithinWords = U"おごりみきぎびちべけげめせしえ";
    if (IsHiragana(next)) return !IsHiragana(last) && !IsKatakana(last) && !IsKanji(last) && last != U'」';
    if (!IsKatakana(next) && !IsKanji(next)) return true;
    if (IsKatakana(last) || IsKanji(last)) return false;
    return HiraganaWithinWords.find(last) == HiraganaWithinWords.npos;
}

}  // namespace

void TextShaper::Shape(std::string_view text, const TextStyle& style, bool withEllipsis) {
    _text.Read(text, style.ReadsTags);
    _characters.clear();
    _glyphs.clear();
    FindBreaks();
    std::size_t length = _text.Text.size();
    if (withEllipsis) {
        TagFormatting formatting = _text.Runs.empty() ? TagFormatting() : _text.Runs.back().Formatting;
        formatting.SpriteIndex = -1;
        _text.Text.push_back(U'…');
        _text.Runs.push_back({length, length + 1, formatting});
    }

    std::shared_ptr<const Font> font = style.Font ? style.Font : Font::Default();
    _ascent = font->Ascent();
    _descent = font->Descent();
    for (std::uint32_t run = 0; run < _text.Runs.size(); ++run) {
        const TextRun& textRun = _text.Runs[run];
        bool bold = style.Bold || textRun.Formatting.Bold, italic = style.Italic || textRun.Formatting.Italic;
        // Code points with the same font and writing system are shaped together.
        std::size_t partBegin = textRun.Begin;
        Font::StyledFace partFace;
        std::uint32_t partScript = 0;
        bool isPartOpen = false;
        auto finishPart = [&](std::size_t end) {
            if (isPartOpen && partBegin < end) ShapePart(partFace, partBegin, end, run, partScript);
            isPartOpen = false;
        };
        for (std::size_t i = textRun.Begin; i < textRun.End; ++i) {
            char32_t codePoint = _text.Text[i];
            if (codePoint == U'\n') {
                finishPart(i);
                _characters.push_back({.Begin = static_cast<std::uint32_t>(i),
                                       .End = static_cast<std::uint32_t>(i + 1),
                                       .FirstGlyph = static_cast<std::uint32_t>(_glyphs.size()),
                                       .Run = run,
                                       .BreakAfter = ShapedCharacter::Break::Required,
                                       .IsSpace = true});
                continue;
            }
            if (textRun.Formatting.SpriteIndex >= 0) {
                finishPart(i);
                AddSprite(style, i, run);
                continue;
            }
            std::uint32_t script = ScriptOf(codePoint);
            bool keepsFace =
                isPartOpen && (IsMarkOrJoiner(codePoint) || (IsPunctuationOrSpace(codePoint) &&
                                                             partFace.Face && partFace.Face->Has(codePoint)));
            Font::StyledFace face = keepsFace ? partFace : font->FaceFor(codePoint, bold, italic);
            if (!isPartOpen || face != partFace || (script && partScript && script != partScript)) {
                finishPart(i);
                partBegin = i;
                partFace = face;
                partScript = script;
                isPartOpen = true;
            } else if (script) {
                partScript = script;
            }
        }
        finishPart(textRun.End);
    }
    for (ShapedCharacter& character : _characters) {
        if (character.BreakAfter == ShapedCharacter::Break::Required || character.End > length) continue;
        char breakAfter = _breaks[character.End - 1];
        if (breakAfter == PoorBreak) character.BreakAfter = ShapedCharacter::Break::Poor;
        if (breakAfter == LINEBREAK_ALLOWBREAK) character.BreakAfter = ShapedCharacter::Break::Allowed;
    }
}

void TextShaper::ShapePart(const Font::StyledFace& font, std::size_t begin, std::size_t end,
                           std::uint32_t run, std::uint32_t script) {
    _shapedGlyphs.clear();
    if (font.Face) {
        font.Face->Shape(_text.Text, begin, end, script, _shapedGlyphs);
    } else {
        for (std::size_t i = begin; i < end; ++i) {
            _shapedGlyphs.push_back(
                {.FirstCodePoint = static_cast<std::uint32_t>(i), .Advance = MissingGlyphAdvance});
        }
    }
    std::size_t firstCharacter = _characters.size();
    for (const ShapedGlyph& glyph : _shapedGlyphs) {
        if (_characters.size() == firstCharacter || _characters.back().Begin != glyph.FirstCodePoint) {
            char32_t codePoint = _text.Text[glyph.FirstCodePoint];
            _characters.push_back(
                {.Begin = glyph.FirstCodePoint,
                 .End = static_cast<std::uint32_t>(end),
                 .FirstGlyph = static_cast<std::uint32_t>(_glyphs.size()),
                 .Run = run,
                 .IsSpace = codePoint == U' ' || codePoint == U'\u3000' || codePoint == U'\u2003'});
        }
        ShapedCharacter& character = _characters.back();
        _glyphs.push_back({font, glyph.Glyph, character.Advance + glyph.OffsetX, glyph.OffsetY});
        character.Advance += glyph.Advance;
        ++character.GlyphCount;
    }
    // A character ends where the next one in the text begins. In right-to-left text, the next one is on its
    // left.
    for (std::size_t i = firstCharacter; i + 1 < _characters.size(); ++i) {
        ShapedCharacter &left = _characters[i], &right = _characters[i + 1];
        (left.Begin < right.Begin ? left : right).End = std::max(left.Begin, right.Begin);
    }
}

void TextShaper::AddSprite(const TextStyle& style, std::size_t index, std::uint32_t run) {
    auto spriteIndex = static_cast<std::size_t>(_text.Runs[run].Formatting.SpriteIndex);
    const Sprite* sprite = nullptr;
    if (style.Sprites && spriteIndex < style.Sprites->Sprites.size())
        sprite = style.Sprites->Sprites[spriteIndex].get();
    if (!sprite || !(sprite->Size().Y > 0)) {
        // There is no such sprite: show an empty box.
        _text.Runs[run].Formatting.SpriteIndex = -1;
        ShapePart({}, index, index + 1, run, 0);
        return;
    }
    _characters.push_back({.Begin = static_cast<std::uint32_t>(index),
                           .End = static_cast<std::uint32_t>(index + 1),
                           .FirstGlyph = static_cast<std::uint32_t>(_glyphs.size()),
                           .Run = run,
                           .Advance = sprite->Size().X / sprite->Size().Y + 2 * SpriteGap});
}

void TextShaper::FindBreaks() {
    static const bool isReady = (init_linebreak(), true);
    static_cast<void>(isReady);
    // Sprites count as letters, so that no line ends between a coin and the amount after it.
    _breakText = _text.Text;
    std::replace(_breakText.begin(), _breakText.end(), RichText::SpritePlaceholder, U'A');
    _breaks.assign(_breakText.size(), LINEBREAK_NOBREAK);
    set_linebreaks_utf32(reinterpret_cast<const utf32_t*>(_breakText.data()), _breakText.size(), "",
                         _breaks.data());
    bool isJapanese =
        std::ranges::any_of(_breakText, [](char32_t c) { return IsHiragana(c) || IsKatakana(c); });
    for (std::size_t i = 0; i + 1 < _breakText.size(); ++i) {
        bool isPoor = isJapanese && !CanPhraseEndBetween(_breakText[i], _breakText[i + 1]);
        if (isPoor && _breaks[i] == LINEBREAK_ALLOWBREAK) _breaks[i] = PoorBreak;
        // No line ends with a Russian word of one letter.
        bool isAfterLetter = i > 0 && _breakText[i] == U' ' && IsCyrillic(_breakText[i - 1]);
        if (isAfterLetter && (i == 1 || !IsCyrillic(_breakText[i - 2]))) _breaks[i] = LINEBREAK_NOBREAK;
        // A dash between words doesn't start a line.
        bool isBeforeDash = _breakText[i] == U' ' && _breakText[i + 1] == U'—';
        if (isBeforeDash && i + 2 < _breakText.size() && _breakText[i + 2] == U' ')
            _breaks[i] = LINEBREAK_NOBREAK;
        // Korean reads best when its words stay whole.
        if (IsHangul(_breakText[i]) && IsHangul(_breakText[i + 1])) _breaks[i] = LINEBREAK_NOBREAK;
        // A coin stays with its amount even if there is a space between them.
        if (i > 0 && _text.Text[i - 1] == RichText::SpritePlaceholder && _text.Text[i] == U' ') {
            _breaks[i] = LINEBREAK_NOBREAK;
        }
    }
}

}  // namespace Engine
