/*
 * Breaks shaped characters into lines greedily and, if they don't fit a box, searches for a
 * smaller scale, then cuts the text off. Each attempt overwrites `_lines` and `_scale`, so the
 * last one to run is the result. The shaper must already hold the text, and if the style has an
 * ellipsis, its last character must be that ellipsis: line breaking leaves it out, and truncation
 * measures it.
 */
#include "engine/graphics/TextLines.h"

#include "engine/graphics/TextShaper.h"

#include <algorithm>

namespace Engine {

namespace {

// Allows for rounding errors, as a box often has exactly the size measured for its text.
constexpr float RoundingTolerance = 1e-3f;
constexpr int ShrinkSteps = 32;

}  // namespace

struct TextLines::Source {
    const TextShaper& Shaper;
    const TextStyle& Style;

    const std::vector<ShapedCharacter>& Characters() const { return Shaper.Characters(); }
    float FontSizeOf(const ShapedCharacter& character) const { return Shaper.FontSizeOf(character, Style); }
    std::size_t CountWithoutEllipsis() const { return Characters().size() - (Style.Ellipsis ? 1 : 0); }
};

void TextLines::Fit(const TextShaper& shaper, const TextStyle& style, Vector2 box) {
    Source source{shaper, style};
    bool fits = TryScale(source, 1, box);
    if (!fits && style.MinSize > 0 && style.MinSize < style.Size) {
        // Text shrinks in fixed steps, so that letters need images in only a few sizes.
        int low = 0, high = ShrinkSteps;
        // Step 0 is `MinSize` and step 32 the full size. With sizes from 10 to 26, step 16 gives
        // 18 / 26, about 0.69.
        auto scaleOf = [&](int step) {
            float fraction = static_cast<float>(step) / ShrinkSteps;
            return (style.MinSize + (style.Size - style.MinSize) * fraction) / style.Size;
        };
        // `high` is a step known not to fit, at first the full size. `low` has fitted or is still
        // the untested step 0.
        while (high - low > 1) {
            int middle = (low + high) / 2;
            (TryScale(source, scaleOf(middle), box) ? low : high) = middle;
        }
        // The last try in the search may have been a failed one, so the lines are built again at
        // the chosen step. This also tests step 0.
        fits = TryScale(source, scaleOf(low), box);
    }
    // The lines are still those of the last try, so a text that may shrink is cut off at its
    // smallest size.
    if (!fits && style.Ellipsis) return TruncateWithEllipsis(source, box);
    if (fits && style.Wrap && style.Align == TextAlign::Center) FillLastLine(source, box.X);
}

void TextLines::Break(const TextShaper& shaper, const TextStyle& style, float width) {
    // Drops the scale that an earlier `Fit` may have left.
    _scale = 1;
    Break({shaper, style}, width);
}

bool TextLines::TryScale(const Source& source, float scale, Vector2 box) {
    _scale = scale;
    bool areWordsWhole = Break(source, box.X);
    Vector2 size = Size(source.Style);
    return areWordsWhole && size.X <= box.X + RoundingTolerance && size.Y <= box.Y + RoundingTolerance;
}

bool TextLines::Break(const Source& source, float width) {
    const std::vector<ShapedCharacter>& characters = source.Characters();
    std::size_t count = source.CountWithoutEllipsis(), begin = 0, lastBreak = 0, lastPoorBreak = 0;
    float x = 0;
    bool areWordsWhole = true;
    _lines.clear();
    for (std::size_t i = 0; i < count;) {
        const ShapedCharacter& character = characters[i];
        float advance = character.Advance * source.FontSizeOf(character) * _scale;
        // Spaces never start a new line, so they may hang over the edge. `i > begin` gives each
        // line at least one character, however narrow the box, so the loop always advances.
        if (source.Style.Wrap && !character.IsSpace && i > begin && x + advance > width + RoundingTolerance) {
            // An allowed break wins even over a later poor one. Breaks at or before `begin` belong
            // to earlier lines and don't count.
            std::size_t end = lastBreak > begin ? lastBreak : lastPoorBreak;
            if (end <= begin) {
                areWordsWhole = false;
                end = i;
            }
            AddLine(source, begin, end);
            // Goes back to the break, as the characters after it must be measured again on the new
            // line.
            begin = i = end;
            x = 0;
            continue;
        }
        x += advance;
        ++i;
        if (character.BreakAfter == ShapedCharacter::Break::Required) {
            AddLine(source, begin, i);
            begin = i;
            x = 0;
        } else if (character.BreakAfter == ShapedCharacter::Break::Allowed) {
            lastBreak = i;
        } else if (character.BreakAfter == ShapedCharacter::Break::Poor) {
            lastPoorBreak = i;
        }
    }
    // Runs even if nothing is left, so an empty text has one line and a final newline is followed
    // by an empty one.
    AddLine(source, begin, count);
    return areWordsWhole;
}

void TextLines::FillLastLine(const Source& source, float width) {
    constexpr float Enough = 0.4f, Step = 0.04f;
    const std::size_t count = _lines.size();
    auto isLastLineShort = [&] { return _lines.back().Width < Enough * width; };
    if (count < 2 || !isLastLineShort()) return;
    // With a width of 100 and a last line under 40, tries 96, 92 and so on. It gives up once a
    // word breaks or a line is added, and then restores the full width.
    for (float fraction = 1 - Step; fraction > Enough; fraction -= Step) {
        if (!Break(source, width * fraction) || _lines.size() > count) break;
        if (!isLastLineShort()) return;
    }
    Break(source, width);
}

void TextLines::AddLine(const Source& source, std::size_t begin, std::size_t end) {
    const std::vector<ShapedCharacter>& characters = source.Characters();
    TextLine line{.FirstCharacter = static_cast<std::uint32_t>(begin),
                  .EndCharacter = static_cast<std::uint32_t>(end)};
    float x = 0, largestSize = 0;
    for (std::size_t i = begin; i < end; ++i) {
        float size = source.FontSizeOf(characters[i]) * _scale;
        x += characters[i].Advance * size;
        // Spaces count only once a visible character follows them.
        if (!characters[i].IsSpace) line.Width = x;
        largestSize = std::max(largestSize, size);
    }
    // An empty line is as high as the text before it.
    if (begin == end) {
        largestSize = (begin > 0 ? source.FontSizeOf(characters[begin - 1]) : source.Style.Size) * _scale;
    }
    line.Ascent = largestSize * source.Shaper.Ascent();
    line.Descent = largestSize * source.Shaper.Descent();
    _lines.push_back(line);
}

// Keeps the lines that fit the box's height, but at least one. The last of them gets the ellipsis
// if lines after it are dropped, the others only if they are too wide.
void TextLines::TruncateWithEllipsis(const Source& source, Vector2 box) {
    std::size_t shownLines = 1;
    while (shownLines < _lines.size() &&
           SizeOfFirst(shownLines + 1, source.Style).Y <= box.Y + RoundingTolerance)
        ++shownLines;
    const std::vector<ShapedCharacter>& characters = source.Characters();
    float ellipsisWidth = characters.back().Advance * source.FontSizeOf(characters.back()) * _scale;
    for (std::size_t i = 0; i < shownLines; ++i) {
        TextLine& line = _lines[i];
        bool isCut = i + 1 == shownLines && shownLines < _lines.size();
        if (!isCut && line.Width <= box.X + RoundingTolerance) continue;
        std::size_t end = line.FirstCharacter;
        float x = 0, width = 0;
        for (std::size_t c = end; c < line.EndCharacter; ++c) {
            x += characters[c].Advance * source.FontSizeOf(characters[c]) * _scale;
            if (characters[c].IsSpace) continue;
            // In a box 10 wide with an ellipsis of 1, three letters of 3 stay, as 9 + 1 fits. If
            // not even one letter fits, the ellipsis stands alone.
            if (x + ellipsisWidth > box.X + RoundingTolerance) break;
            width = x;
            end = c + 1;
        }
        line.EndCharacter = static_cast<std::uint32_t>(end);
        line.Width = width + ellipsisWidth;
        line.EndsWithEllipsis = true;
    }
    _lines.resize(shownLines);
}

Vector2 TextLines::SizeOfFirst(std::size_t lineCount, const TextStyle& style) const {
    Vector2 size;
    for (std::size_t i = 0; i < lineCount; ++i) {
        size.X = std::max(size.X, _lines[i].Width);
        // Spacing applies between lines, not below the last: three lines of height 10 with a
        // spacing of 1.5 need 15 + 15 + 10 = 40.
        size.Y += (_lines[i].Ascent + _lines[i].Descent) * (i + 1 < lineCount ? style.LineSpacing : 1);
    }
    return size;
}

}  // namespace Engine
