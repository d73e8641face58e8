#pragma once

#include "engine/base/Rect.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Texture.h"

#include <memory>
#include <vector>

namespace Engine {

// Puts many pictures side by side into few textures, so that they can be drawn together.
class Atlas {
public:
    static constexpr int PagePixels = 1024;
    // Around each picture lies a rim of its own outermost pixels, so that neighbours never shine in, and one
    // that is clear, into which turned pictures fade. A picture with a page of its own has none.
    static constexpr int RimPixels = 2;

    struct Page {
        struct Span {
            int X, Width;
        };
        // Pictures of about the same height, from left to right.
        struct Shelf {
            int Y, Height;
            std::vector<Span> Pictures;
        };
        std::shared_ptr<Engine::Texture> Texture;
        std::vector<Shelf> Shelves{{0, PagePixels, {}}};
        int Pictures = 0;
    };
    // Where a picture lies. When it is removed, others can have its room.
    struct Place {
        std::shared_ptr<Page> On;
        // Upper left to lower right, 0 to 1 of the texture.
        Rect Uv;
    };

    Place Add(const Bitmap& bitmap);
    static void Remove(Place& place);
    // To another page that has room for it. False if there is none.
    bool Move(Place& place);
    // The shared page with the least on it, if less than half of it is used; else none.
    std::shared_ptr<Page> EmptiestPage() const;
    // Gives back the memory of pages on which nothing is left.
    void DropEmptyPages();

private:
    std::vector<std::shared_ptr<Page>> _pages;
};

}  // namespace Engine
