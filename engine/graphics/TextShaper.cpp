#include "engine/graphics/TextShaper.h"

#include "engine/graphics/Sprite.h"

#include <algorithm>

#include <hb.h>
#include <linebreak.h>

namespace Engine {

namespace {

constexpr float MissingGlyphAdvance = 0.6f;

// The writing system of a character; 0 for those common to all, such as digits and punctuation.
std::uint32_t ScriptOf(char32_t character) {
    hb_script_t script = hb_unicode_script(hb_unicode_funcs_get_default(), character);
    bool isShared =
        script == HB_SCRIPT_COMMON || script == HB_SCRIPT_INHERITED || script == HB_SCRIPT_UNKNOWN;
    return isShared ? 0 : script;
}

// Marks and joiners use the font of the letter before them, even if that font lacks them.
bool IsMarkOrJoiner(char32_t character) {
    hb_unicode_general_category_t category =
        hb_unicode_general_category(hb_unicode_funcs_get_default(), character);
    return category == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_FORMAT;
}

// Spaces and punctuation look best in the font of the words that they follow.
bool IsPunctuationOrSpace(char32_t character) {
    hb_unicode_general_category_t category =
        hb_unicode_general_category(hb_unicode_funcs_get_default(), character);
    return (category >= HB_UNICODE_GENERAL_CATEGORY_CONNECT_PUNCTUATION &&
            category <= HB_UNICODE_GENERAL_CATEGORY_OPEN_PUNCTUATION) ||
           category == HB_UNICODE_GENERAL_CATEGORY_SPACE_SEPARATOR;
}

bool IsHangul(char32_t character) { return character >= 0xac00 && character < 0xd7a4; }
bool IsHiragana(char32_t character) { return character >= 0x3041 && character < 0x30a0; }
bool IsKatakana(char32_t character) { return character >= 0x30a1 && character < 0x3100; }
bool IsKanji(char32_t character) { return character >= 0x3400 && character < 0xa000; }

bool IsCyrillic(char32_t character) { return character >= 0x400 && character < 0x500; }

// Japanese has no spaces, but most phrases begin with kanji or katakana and end with hiragana:
// 地面はただの|提案です. Some hiragana also occur before kanji within a word, as in 掘り出す, so they don't
// end a phrase.
bool EndsPhrase(char32_t last, char32_t next) {
    constexpr std::u32string_view HiraganaWithinWords = U"おごりみきぎびちべけげめせしえ";
    if (IsHiragana(next)) return !IsHiragana(last) && !IsKatakana(last) && !IsKanji(last) && last != U'」';
    if (!IsKatakana(next) && !IsKanji(next)) return true;
    if (IsKatakana(last) || IsKanji(last)) return false;
    return HiraganaWithinWords.find(last) == HiraganaWithinWords.npos;
}

}  // namespace

void TextShaper::Shape(std::string_view text, const TextStyle& style, bool withEllipsis) {
    _text.Read(text, style.ReadsTags);
    _cells.clear();
    _glyphs.clear();
    FindBreaks();
    std::size_t length = _text.Text.size();
    if (withEllipsis) {
        TagFormatting tags = _text.Runs.empty() ? TagFormatting() : _text.Runs.back().Formatting;
        tags.SpriteIndex = -1;
        _text.Text.push_back(U'…');
        _text.Runs.push_back({length, length + 1, tags});
    }

    std::shared_ptr<const Font> font = style.Font ? style.Font : Font::Default();
    _ascent = font->Ascent();
    _descent = font->Descent();
    for (std::uint32_t run = 0; run < _text.Runs.size(); ++run) {
        const TextRun& textRun = _text.Runs[run];
        bool bold = style.Bold || textRun.Formatting.Bold, italic = style.Italic || textRun.Formatting.Italic;
        // Characters with the same font and writing system are shaped together.
        std::size_t partBegin = textRun.Begin;
        Font::StyledFace partFace;
        std::uint32_t partScript = 0;
        bool isPartOpen = false;
        auto finishPart = [&](std::size_t end) {
            if (isPartOpen && partBegin < end) ShapePart(partFace, partBegin, end, run, partScript);
            isPartOpen = false;
        };
        for (std::size_t i = textRun.Begin; i < textRun.End; ++i) {
            char32_t character = _text.Text[i];
            if (character == U'\n') {
                finishPart(i);
                _cells.push_back({.Begin = static_cast<std::uint32_t>(i),
                                  .End = static_cast<std::uint32_t>(i + 1),
                                  .FirstGlyph = static_cast<std::uint32_t>(_glyphs.size()),
                                  .Run = run,
                                  .BreakAfter = TextCell::Break::Required,
                                  .IsSpace = true});
                continue;
            }
            if (textRun.Formatting.SpriteIndex >= 0) {
                finishPart(i);
                AddSprite(style, i, run);
                continue;
            }
            std::uint32_t characterScript = ScriptOf(character);
            bool keepsFace =
                isPartOpen && (IsMarkOrJoiner(character) || (IsPunctuationOrSpace(character) &&
                                                             partFace.Face && partFace.Face->Has(character)));
            Font::StyledFace characterFace = keepsFace ? partFace : font->FaceFor(character, bold, italic);
            if (!isPartOpen || characterFace != partFace ||
                (characterScript && partScript && characterScript != partScript)) {
                finishPart(i);
                partBegin = i;
                partFace = characterFace;
                partScript = characterScript;
                isPartOpen = true;
            } else if (characterScript) {
                partScript = characterScript;
            }
        }
        finishPart(textRun.End);
    }
    for (TextCell& cell : _cells) {
        if (cell.BreakAfter == TextCell::Break::Required || cell.End > length) continue;
        char breakAfter = _breaks[cell.End - 1];
        if (breakAfter == PoorBreak) cell.BreakAfter = TextCell::Break::Poor;
        if (breakAfter == LINEBREAK_ALLOWBREAK) cell.BreakAfter = TextCell::Break::Allowed;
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
                {.Character = static_cast<std::uint32_t>(i), .Advance = MissingGlyphAdvance});
        }
    }
    std::size_t firstCell = _cells.size();
    for (const ShapedGlyph& glyph : _shapedGlyphs) {
        if (_cells.size() == firstCell || _cells.back().Begin != glyph.Character) {
            char32_t character = _text.Text[glyph.Character];
            _cells.push_back(
                {.Begin = glyph.Character,
                 .End = static_cast<std::uint32_t>(end),
                 .FirstGlyph = static_cast<std::uint32_t>(_glyphs.size()),
                 .Run = run,
                 .IsSpace = character == U' ' || character == U'\u3000' || character == U'\u2003'});
        }
        TextCell& cell = _cells.back();
        _glyphs.push_back({font, glyph.Glyph, cell.Advance + glyph.OffsetX, glyph.OffsetY});
        cell.Advance += glyph.Advance;
        ++cell.GlyphCount;
    }
    // A cell ends where the next one in the text begins. In right-to-left text, that is the cell on its left.
    for (std::size_t i = firstCell; i + 1 < _cells.size(); ++i) {
        TextCell &left = _cells[i], &right = _cells[i + 1];
        (left.Begin < right.Begin ? left : right).End = std::max(left.Begin, right.Begin);
    }
}

void TextShaper::AddSprite(const TextStyle& style, std::size_t index, std::uint32_t run) {
    auto spriteIndex = static_cast<std::size_t>(_text.Runs[run].Formatting.SpriteIndex);
    const Sprite* sprite = nullptr;
    if (style.Sprites && spriteIndex < style.Sprites->Sprites.size())
        sprite = style.Sprites->Sprites[spriteIndex].get();
    if (!sprite || !(sprite->Size().Y > 0)) {
        // There is no such picture: show an empty box.
        _text.Runs[run].Formatting.SpriteIndex = -1;
        ShapePart({}, index, index + 1, run, 0);
        return;
    }
    _cells.push_back({.Begin = static_cast<std::uint32_t>(index),
                      .End = static_cast<std::uint32_t>(index + 1),
                      .FirstGlyph = static_cast<std::uint32_t>(_glyphs.size()),
                      .Run = run,
                      .Advance = sprite->Size().X / sprite->Size().Y + 2 * SpriteGap});
}

void TextShaper::FindBreaks() {
    static const bool isReady = (init_linebreak(), true);
    static_cast<void>(isReady);
    // Pictures count as letters, so that no line ends between a picture and the amount after it.
    _breakText = _text.Text;
    std::replace(_breakText.begin(), _breakText.end(), RichText::SpritePlaceholder, U'A');
    _breaks.assign(_breakText.size(), LINEBREAK_NOBREAK);
    set_linebreaks_utf32(reinterpret_cast<const utf32_t*>(_breakText.data()), _breakText.size(), "",
                         _breaks.data());
    bool isJapanese =
        std::ranges::any_of(_breakText, [](char32_t c) { return IsHiragana(c) || IsKatakana(c); });
    for (std::size_t i = 0; i + 1 < _breakText.size(); ++i) {
        bool isPoor = isJapanese && !EndsPhrase(_breakText[i], _breakText[i + 1]);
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
        // A picture stays with its amount even if there is a space between them.
        if (i > 0 && _text.Text[i - 1] == RichText::SpritePlaceholder && _text.Text[i] == U' ') {
            _breaks[i] = LINEBREAK_NOBREAK;
        }
    }
}

}  // namespace Engine
