#include "engine/graphics/Atlas.h"

#include <algorithm>
#include <cstring>

namespace Engine {

namespace {

constexpr int Rim = Atlas::RimPixels;

Bitmap WithRim(const Bitmap& bitmap) {
    Bitmap wide(bitmap.Width + 2 * Rim, bitmap.Height + 2 * Rim);
    for (int y = 1; y < wide.Height - 1; ++y) {
        const std::uint8_t* row = bitmap.At(0, std::clamp(y - Rim, 0, bitmap.Height - 1));
        std::size_t length = static_cast<std::size_t>(bitmap.Width) * 4;
        std::memcpy(wide.At(1, y), row, 4);
        std::memcpy(wide.At(Rim, y), row, length);
        std::memcpy(wide.At(wide.Width - 2, y), row + length - 4, 4);
    }
    return wide;
}

// Finds room on a shelf of about the right height, or opens a new one. False if the page is full.
bool Reserve(Atlas::Page& page, int width, int height, int& x, int& y) {
    int top = 0;
    for (Atlas::Page::Shelf& shelf : page.Shelves) {
        top = shelf.Y + shelf.Height;
        if (height > shelf.Height || height * 4 < shelf.Height * 3) continue;
        if (shelf.Used + width > Atlas::PagePixels) continue;
        x = shelf.Used;
        y = shelf.Y;
        shelf.Used += width;
        return true;
    }
    if (top + height > Atlas::PagePixels) return false;
    page.Shelves.push_back({top, height, width});
    x = 0;
    y = top;
    return true;
}

}  // namespace

Atlas::Place Atlas::Add(const Bitmap& bitmap) {
    // A large one would leave little room beside it.
    if (bitmap.Width > PagePixels / 2 || bitmap.Height > PagePixels / 2) {
        auto page = std::make_shared<Page>();
        page->Texture = Texture::Create(bitmap.Width, bitmap.Height, bitmap.Pixels.data());
        page->Pictures = 1;
        return {page, {0, 0, 1, 1}};
    }

    Bitmap wide = WithRim(bitmap);
    std::shared_ptr<Page> found;
    int x = 0, y = 0;
    for (const auto& page : _pages) {
        if (page->Pictures == 0) page->Shelves.clear();
        if (Reserve(*page, wide.Width, wide.Height, x, y)) {
            found = page;
            break;
        }
    }
    if (!found) {
        found = _pages.emplace_back(std::make_shared<Page>());
        found->Texture = Texture::Create(PagePixels, PagePixels);
        Reserve(*found, wide.Width, wide.Height, x, y);
    }
    ++found->Pictures;
    found->Texture->Update(x, y, wide.Width, wide.Height, wide.Pixels.data());
    float pixel = 1.0f / PagePixels;
    return {found, {(x + Rim) * pixel, (y + Rim) * pixel, bitmap.Width * pixel, bitmap.Height * pixel}};
}

void Atlas::DropEmptyPages() {
    std::erase_if(_pages, [](const std::shared_ptr<Page>& page) { return page->Pictures == 0; });
}

void Atlas::Remove(Place& place) {
    if (place.On) --place.On->Pictures;
    place.On = nullptr;
}

}  // namespace Engine
