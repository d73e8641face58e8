#pragma once

#include "engine/base/Rect.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Texture.h"

#include <memory>
#include <vector>

namespace Engine {

// Packs many pictures into few textures, so that they can be drawn together.
class Atlas {
public:
    // In pixels, along each side.
    static constexpr int PageSize = 1024;
    // The width of the rim around each picture. Its inner pixel repeats the picture's edge, so that
    // neighbours never bleed in; its outer pixel is transparent, so that slanted edges fade out. Pictures
    // with a page of their own have no rim.
    static constexpr int RimWidth = 2;

    struct Page {
        struct Span {
            int X, Width;
        };
        // A row of pictures of the same height.
        struct Shelf {
            int Y, Height;
            std::vector<Span> Pictures;
        };
        std::shared_ptr<Engine::Texture> Texture;
        std::vector<Shelf> Shelves{{0, PageSize, {}}};
        int PictureCount = 0;
    };
    // Where a picture is. `Remove` sets `Page` to null.
    struct Place {
        std::shared_ptr<Atlas::Page> Page;
        // From the upper left to the lower right, as fractions of the texture.
        Rect Uv;
    };

    // Adds a picture. Its space is only freed when you pass the returned place to `Remove`.
    Place Add(const Bitmap& bitmap);
    static void Remove(Place& place);
    // Moves a picture to another page with room for it. Returns false if there is none.
    bool TryMoveToAnotherPage(Place& place);
    // Returns the emptiest of the shared pages, or null if the other pages are probably too full to take over
    // its pictures.
    std::shared_ptr<Page> FindPageToEmpty() const;
    // Frees pages that have become empty.
    void DropEmptyPages();

private:
    std::vector<std::shared_ptr<Page>> _pages;
};

}  // namespace Engine
