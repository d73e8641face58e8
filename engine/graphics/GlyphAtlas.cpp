/*
 * Packs glyph pictures into shared square textures and remembers where each one went. A lookup
 * rounds the size and style into a key; on a miss the glyph is drawn, the last page reserves a
 * place for it on a shelf, and its pixels are uploaded there. Space left on earlier pages isn't
 * tried again. Clearing drops pages and images together, because an image refers to its page by
 * index, and raises the version so that callers can tell.
 */
#include "engine/graphics/GlyphAtlas.h"

#include "engine/graphics/GraphicsContext.h"
#include "engine/graphics/Texture.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

constexpr std::size_t MaxPages = 6;
// Empty pixels around each glyph, so that neighbours don't bleed in when it is scaled or rotated.
constexpr int Border = 1;

// Rounds to whole steps, so that nearly equal sizes share one image: with 8 steps per pixel, 12
// and 12.05 both give 96.
std::uint32_t Quantize(float pixels, float stepsPerPixel) {
    return static_cast<std::uint32_t>(std::lround(pixels * stepsPerPixel));
}

// Drawn in place of each letter if no font could be opened.
GlyphPixels DrawEmptyBox(float size) {
    GlyphPixels box;
    box.Width = std::max(3, static_cast<int>(size * 0.5f));
    box.Height = std::max(3, static_cast<int>(size * 0.7f));
    box.Left = 1;
    box.Top = box.Height;
    int line = std::max(1, static_cast<int>(size / 16));
    for (int y = 0; y < box.Height; ++y) {
        for (int x = 0; x < box.Width; ++x) {
            bool isEdge = std::min({x, y, box.Width - 1 - x, box.Height - 1 - y}) < line;
            box.Coverage.push_back(isEdge ? 255 : 0);
        }
    }
    return box;
}

}  // namespace

struct GlyphAtlas::Page {
    // A row of glyphs of about the same height.
    struct Shelf {
        int Y;
        int Height;
        // The first free column; glyphs are added from left to right.
        int End;
    };
    std::shared_ptr<Engine::Texture> Texture = Texture::CreateSingleChannel(PageSize, PageSize);
    std::vector<Shelf> Shelves;
    // Where the next shelf begins. Shelves are stacked without gaps and keep their height.
    int Bottom = 0;

    // Reserves space for a glyph, with its upper left corner at (x, y). Returns false if the page is full.
    bool TryReserve(int width, int height, int& x, int& y) {
        Shelf* best = nullptr;
        for (Shelf& shelf : Shelves) {
            if (shelf.Height < height || shelf.End + width > PageSize) continue;
            if (!best || shelf.Height < best->Height) best = &shelf;
        }
        // Rounded up to a multiple of 8, so that glyphs of slightly different heights can share a
        // shelf: 17 becomes 24.
        int shelfHeight = (height + 7) / 8 * 8;
        // A glyph 10 pixels high needs a shelf of 16, so it accepts one of 24 but would rather
        // open a new one than use one of 32. When the page has no room for a new shelf, the
        // wasteful one is used after all.
        bool isWasteful = best && best->Height > shelfHeight + 8;
        if ((!best || isWasteful) && Bottom + shelfHeight <= PageSize) {
            best = &Shelves.emplace_back(Shelf{Bottom, shelfHeight, 0});
            Bottom += shelfHeight;
        }
        if (!best) return false;
        x = best->End;
        y = best->Y;
        best->End += width;
        return true;
    }
};

GlyphAtlas& GlyphAtlas::Shared() {
    // Never destroyed, as the graphics library may already be gone when the program exits.
    static GlyphAtlas& atlas = *new GlyphAtlas;
    // Pages are lost with the window that they were made for.
    if (std::uint32_t context = GraphicsContext::Current(); atlas._context != context) {
        atlas._context = context;
        atlas.Clear();
    }
    return atlas;
}

// Defined here, where `Page` is complete, as the `unique_ptr`s to it need that to destroy it.
GlyphAtlas::GlyphAtlas() = default;
GlyphAtlas::~GlyphAtlas() = default;

std::size_t GlyphAtlas::KeyHash::operator()(const Key& key) const {
    std::uint64_t hash = key.Face;
    for (std::uint32_t part : {key.Glyph, key.Size, key.OutlineWidth, key.Variant}) {
        hash = (hash ^ part) * 0x9e3779b97f4a7c15;
        hash ^= hash >> 29;
    }
    return hash;
}

// The reference stays valid while other glyphs are added, as an `unordered_map` doesn't move its
// elements, but not after `Clear`.
const GlyphImage& GlyphAtlas::FindOrDraw(const FontFace* face, std::uint32_t glyph,
                                         const GlyphOptions& options) {
    // The last part holds the shift in eighths of a pixel above two bits for the style: a shift of
    // 0.25 with `Thickened` gives 2 << 2 | 2 = 10.
    Key key{face ? face->Id() : 0, glyph, Quantize(options.Size, 8), Quantize(options.OutlineWidth, 8),
            Quantize(options.SubpixelShift, 8) << 2 | (options.Thickened ? 2u : 0u) |
                (options.Slanted ? 1u : 0u)};
    auto [entry, isNew] = _images.try_emplace(key);
    if (isNew) entry->second = AddToPage(face ? face->Draw(glyph, options) : DrawEmptyBox(options.Size));
    return entry->second;
}

GlyphImage GlyphAtlas::AddToPage(const GlyphPixels& pixels) {
    GlyphImage image;
    int width = pixels.Width + 2 * Border, height = pixels.Height + 2 * Border;
    // The caller stores this image without a page too, so a space isn't drawn again at each
    // lookup.
    if (pixels.Coverage.empty() || width > PageSize || height > PageSize) return image;
    int x = 0, y = 0;
    if (_pages.empty() || !_pages.back()->TryReserve(width, height, x, y)) {
        _pages.push_back(std::make_unique<Page>());
        // This succeeds on a new page: the width was checked above, and as `PageSize` is a
        // multiple of 8, the rounded height fits as well.
        _pages.back()->TryReserve(width, height, x, y);
    }
    _pages.back()->Texture->Update(x + Border, y + Border, pixels.Width, pixels.Height,
                                   pixels.Coverage.data());

    constexpr float uvPerPixel = 1.0f / PageSize;
    image.Page = static_cast<int>(_pages.size()) - 1;
    image.Uv = {static_cast<float>(x) * uvPerPixel, static_cast<float>(y) * uvPerPixel,
                static_cast<float>(width) * uvPerPixel, static_cast<float>(height) * uvPerPixel};
    // The image includes the border, so it starts one pixel further left and up than the glyph: 2
    // and 10 become 1 and 11.
    image.Left = static_cast<float>(pixels.Left - Border);
    image.Top = static_cast<float>(pixels.Top + Border);
    image.Width = static_cast<float>(width);
    image.Height = static_cast<float>(height);
    return image;
}

const std::shared_ptr<Texture>& GlyphAtlas::PageTexture(int page) const {
    return _pages[static_cast<std::size_t>(page)]->Texture;
}

void GlyphAtlas::ClearIfFull() {
    // Pages beyond the limit are allowed until this call, since clearing in the middle of a frame
    // would invalidate images already in use.
    if (_pages.size() > MaxPages) Clear();
}

void GlyphAtlas::Clear() {
    _pages.clear();
    _images.clear();
    ++_version;
}

}  // namespace Engine
