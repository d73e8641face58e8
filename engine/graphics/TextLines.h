#pragma once

#include "engine/base/Vector2.h"

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

class TextShaper;
struct TextStyle;

struct TextLine {
    std::uint32_t FirstCharacter = 0;
    std::uint32_t EndCharacter = 0;
    // Without trailing spaces.
    float Width = 0;
    float Ascent = 0;
    float Descent = 0;
    // The left end of its baseline. Set by `TextLayout`.
    Vector2 Start;
    bool EndsWithEllipsis = false;
};

// The lines of a text.
class TextLines {
public:
    // Breaks a text into lines. If they don't fit the box, shrinks the text or cuts it off, as far as the
    // style allows.
    void Fit(const TextShaper& shaper, const TextStyle& style, Vector2 box);
    // Only breaks a text into lines, without shrinking it or cutting it off. If the style wraps, the lines
    // are at most `width` wide.
    void Break(const TextShaper& shaper, const TextStyle& style, float width);

    std::span<TextLine> All() { return _lines; }
    Vector2 Size(const TextStyle& style) const { return SizeOfFirst(_lines.size(), style); }
    // The factor by which the text was shrunk.
    float Scale() const { return _scale; }

private:
    struct Source;
    bool TryScale(const Source& source, float scale, Vector2 box);
    // Returns whether all words stayed whole.
    bool Break(const Source& source, float width);
    // Avoids a very short last line by breaking the lines before it earlier.
    void FillLastLine(const Source& source, float width);
    void AddLine(const Source& source, std::size_t begin, std::size_t end);
    void TruncateWithEllipsis(const Source& source, Vector2 box);
    Vector2 SizeOfFirst(std::size_t lineCount, const TextStyle& style) const;

    std::vector<TextLine> _lines;
    float _scale = 1;
};

}  // namespace Engine
