#include "engine/graphics/TextLines.h"

#include "engine/graphics/TextShaper.h"

#include <algorithm>

namespace Engine {

namespace {

// Tolerance for rounding errors, as a box often has exactly the size measured for its text.
constexpr float Slack = 1e-3f;
constexpr int ShrinkSteps = 32;

}  // namespace

struct TextLines::Source {
    const TextShaper& Text;
    const TextStyle& Style;

    const std::vector<TextCell>& Cells() const { return Text.Cells(); }
    std::size_t Count() const { return Cells().size() - (Style.Ellipsis ? 1 : 0); }
};

void TextLines::Fit(const TextShaper& text, const TextStyle& style, Vector2 box) {
    Source source{text, style};
    bool fits = TryScale(source, 1, box);
    if (!fits && style.MinSize > 0 && style.MinSize < style.Size) {
        // Text shrinks in fixed steps, so that letters need images in only a few sizes.
        int low = 0, high = ShrinkSteps;
        auto scaleOf = [&](int step) {
            float fraction = static_cast<float>(step) / ShrinkSteps;
            return (style.MinSize + (style.Size - style.MinSize) * fraction) / style.Size;
        };
        while (high - low > 1) {
            int middle = (low + high) / 2;
            (TryScale(source, scaleOf(middle), box) ? low : high) = middle;
        }
        fits = TryScale(source, scaleOf(low), box);
    }
    if (!fits && style.Ellipsis) return Cut(source, box);
    if (fits && style.Wrap && style.Align == TextAlign::Center) FillLastLine(source, box.X);
}

void TextLines::Break(const TextShaper& text, const TextStyle& style, float width) {
    _scale = 1;
    Break({text, style}, width);
}

bool TextLines::TryScale(const Source& source, float scale, Vector2 box) {
    _scale = scale;
    bool whole = Break(source, box.X);
    Vector2 size = Size(source.Style);
    return whole && size.X <= box.X + Slack && size.Y <= box.Y + Slack;
}

bool TextLines::Break(const Source& source, float width) {
    const std::vector<TextCell>& cells = source.Cells();
    std::size_t count = source.Count(), begin = 0, lastBreak = 0, lastPoorBreak = 0;
    float x = 0;
    bool whole = true;
    _lines.clear();
    for (std::size_t i = 0; i < count;) {
        const TextCell& cell = cells[i];
        float advance = cell.Advance * source.Text.SizeOf(cell, source.Style) * _scale;
        if (source.Style.Wrap && !cell.IsSpace && i > begin && x + advance > width + Slack) {
            std::size_t end = lastBreak > begin ? lastBreak : lastPoorBreak;
            if (end <= begin) {
                whole = false;
                end = i;
            }
            EndLine(source, begin, end);
            begin = i = end;
            x = 0;
            continue;
        }
        x += advance;
        ++i;
        if (cell.After == TextCell::Break::Must) {
            EndLine(source, begin, i);
            begin = i;
            x = 0;
        } else if (cell.After == TextCell::Break::Allowed) {
            lastBreak = i;
        } else if (cell.After == TextCell::Break::Poor) {
            lastPoorBreak = i;
        }
    }
    EndLine(source, begin, count);
    return whole;
}

void TextLines::FillLastLine(const Source& source, float width) {
    constexpr float Enough = 0.4f, Step = 0.04f;
    const std::size_t count = _lines.size();
    auto isShort = [&] { return _lines.back().Width < Enough * width; };
    if (count < 2 || !isShort()) return;
    for (float fraction = 1 - Step; fraction > Enough; fraction -= Step) {
        if (!Break(source, width * fraction) || _lines.size() > count) break;
        if (!isShort()) return;
    }
    Break(source, width);
}

void TextLines::EndLine(const Source& source, std::size_t begin, std::size_t end) {
    const std::vector<TextCell>& cells = source.Cells();
    TextLine line{.FirstCharacter = static_cast<std::uint32_t>(begin),
                  .EndCharacter = static_cast<std::uint32_t>(end)};
    float x = 0, tallest = 0;
    for (std::size_t i = begin; i < end; ++i) {
        float size = source.Text.SizeOf(cells[i], source.Style) * _scale;
        x += cells[i].Advance * size;
        if (!cells[i].IsSpace) line.Width = x;
        tallest = std::max(tallest, size);
    }
    // An empty line is as high as the text before it.
    if (begin == end) {
        tallest =
            (begin > 0 ? source.Text.SizeOf(cells[begin - 1], source.Style) : source.Style.Size) * _scale;
    }
    line.Ascent = tallest * source.Text.Ascent();
    line.Descent = tallest * source.Text.Descent();
    _lines.push_back(line);
}

void TextLines::Cut(const Source& source, Vector2 box) {
    std::size_t shown = 1;
    while (shown < _lines.size() && SizeOf(shown + 1, source.Style).Y <= box.Y + Slack) ++shown;
    const std::vector<TextCell>& cells = source.Cells();
    float dots = cells.back().Advance * source.Text.SizeOf(cells.back(), source.Style) * _scale;
    for (std::size_t i = 0; i < shown; ++i) {
        TextLine& line = _lines[i];
        bool isCut = i + 1 == shown && shown < _lines.size();
        if (!isCut && line.Width <= box.X + Slack) continue;
        std::size_t end = line.FirstCharacter;
        float x = 0, width = 0;
        for (std::size_t c = end; c < line.EndCharacter; ++c) {
            x += cells[c].Advance * source.Text.SizeOf(cells[c], source.Style) * _scale;
            if (cells[c].IsSpace) continue;
            if (x + dots > box.X + Slack) break;
            width = x;
            end = c + 1;
        }
        line.EndCharacter = static_cast<std::uint32_t>(end);
        line.Width = width + dots;
        line.EndsWithEllipsis = true;
    }
    _lines.resize(shown);
}

Vector2 TextLines::SizeOf(std::size_t lines, const TextStyle& style) const {
    Vector2 size;
    for (std::size_t i = 0; i < lines; ++i) {
        size.X = std::max(size.X, _lines[i].Width);
        size.Y += (_lines[i].Ascent + _lines[i].Descent) * (i + 1 < lines ? style.LineSpacing : 1);
    }
    return size;
}

}  // namespace Engine
