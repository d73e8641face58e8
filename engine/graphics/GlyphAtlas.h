#pragma once

#include "engine/base/Rect.h"
#include "engine/graphics/FontFace.h"

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

namespace Engine {

class Texture;

// A glyph's picture: where it is on its page, and where to draw it in the text.
struct GlyphImage {
    // -1 for glyphs without a picture, such as spaces.
    int Page = -1;
    // X and Y are the upper left corner, from 0 to 1.
    Rect Uv;
    // In pixels, from the pen on the baseline to the upper left corner; up is positive.
    float Left = 0;
    float Top = 0;
    float Width = 0;
    float Height = 0;
};

// Draws glyphs in white and keeps the images on a few textures. A glyph has one image for each size, outline
// and style in which it is shown.
class GlyphAtlas {
public:
    static constexpr int PageSize = 1024;

    static GlyphAtlas& Shared();
    GlyphAtlas();
    ~GlyphAtlas();

    // Returns the glyph's image, after drawing it if it is new. If `face` is null, the image is an empty box.
    const GlyphImage& FindOrDraw(const FontFace* face, std::uint32_t glyph, const GlyphOptions& options);
    const std::shared_ptr<Texture>& PageTexture(int page) const;

    // Called once per frame, before any text is drawn. Clears the atlas if it has too many pages.
    void ClearIfFull();
    void Clear();
    // Changes when all pages are cleared: callers that kept a `GlyphImage` must call `FindOrDraw` again.
    std::uint32_t Version() const { return _version; }

private:
    struct Page;
    struct Key {
        std::uint32_t Face;
        std::uint32_t Glyph;
        std::uint32_t Size;
        std::uint32_t OutlineWidth;
        std::uint32_t Variant;
        bool operator==(const Key&) const = default;
    };
    struct KeyHash {
        std::size_t operator()(const Key& key) const;
    };

    GlyphImage AddToPage(const GlyphPixels& pixels);

    std::vector<std::unique_ptr<Page>> _pages;
    std::unordered_map<Key, GlyphImage, KeyHash> _images;
    std::uint32_t _version = 1;
    std::uint32_t _context = 0;
};

}  // namespace Engine
