#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A glyph and its placement in the line. Lengths are fractions of the text's size.
struct ShapedGlyph {
    std::uint32_t Glyph = 0;
    // The index of the first code point that it stands for.
    std::uint32_t FirstCodePoint = 0;
    float Advance = 0;
    float OffsetX = 0;
    float OffsetY = 0;
};

// How a glyph is drawn. Lengths are in pixels.
struct GlyphOptions {
    float Size = 0;
    // Fraction of a pixel by which it is moved to the right.
    float SubpixelShift = 0;
    // If above 0, the glyph is drawn this much larger on every side, to show as an outline behind the normal
    // glyph.
    float OutlineWidth = 0;
    // Whether to thicken or slant the glyph, as its font has no bold or italic file.
    bool Thickened = false;
    bool Slanted = false;
};

struct GlyphPixels {
    // From the pen on the baseline to the upper left corner; up is positive.
    int Left = 0;
    int Top = 0;
    int Width = 0;
    int Height = 0;
    std::vector<std::uint8_t> Coverage;
};

// One face from a font file. The file is opened when first needed, as that takes a while for big files.
class FontFace {
public:
    // Finds a face by its file: "NotoSans-Bold.ttf", or "Big.ttc#2" for the third font of a collection.
    // Callers that ask for the same name share one face.
    static std::shared_ptr<FontFace> ForFile(const std::string& name);
    ~FontFace();

    // Opens the file when first called. Returns false if it is missing or damaged, which is logged once.
    bool TryOpen() const;
    bool Has(char32_t character) const;
    // How far letters reach above and below the baseline, as positive fractions of the text's size.
    float Ascent() const;
    float Descent() const;
    // Appends the glyphs of a part of the text to `out`. `script` is the HarfBuzz tag of the part's writing
    // system, or 0 if it has none.
    void Shape(std::u32string_view text, std::size_t begin, std::size_t end, std::uint32_t script,
               std::vector<ShapedGlyph>& out) const;
    GlyphPixels Draw(std::uint32_t glyph, const GlyphOptions& options) const;

    // Identifies this face. Never reused, even after the face is destroyed.
    std::uint32_t Id() const { return _id; }

private:
    struct Handles;
    explicit FontFace(std::string_view name);

    std::string _file;
    int _index = 0;
    std::uint32_t _id;
    mutable std::unique_ptr<Handles> _handles;
};

}  // namespace Engine
