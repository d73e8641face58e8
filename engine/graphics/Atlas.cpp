#include "engine/graphics/Atlas.h"

#include <algorithm>
#include <cmath>
#include <cstring>

namespace Engine {

namespace {

using Page = Atlas::Page;
constexpr int Rim = Atlas::RimPixels;

int PixelsOf(float part) { return static_cast<int>(std::lround(part * Atlas::PagePixels)); }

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

// Takes the first gap that is wide enough. None: -1.
int Take(Page::Shelf& shelf, int width) {
    int x = 0;
    auto next = shelf.Pictures.begin();
    for (; next != shelf.Pictures.end() && next->X - x < width; ++next) x = next->X + next->Width;
    if (x + width > Atlas::PagePixels) return -1;
    shelf.Pictures.insert(next, {x, width});
    return x;
}

// Finds room on a shelf of about the right height, or divides an empty one; if it must, on any that is high
// enough. False if there is none.
bool Reserve(Page& page, int width, int height, bool isAnyShelfRight, int& x, int& y) {
    for (Page::Shelf& shelf : page.Shelves) {
        if (shelf.Pictures.empty() || height > shelf.Height) continue;
        if (!isAnyShelfRight && height * 4 < shelf.Height * 3) continue;
        y = shelf.Y;
        if ((x = Take(shelf, width)) >= 0) return true;
    }
    auto empty = std::ranges::find_if(page.Shelves, [height](const Page::Shelf& shelf) {
        return shelf.Pictures.empty() && shelf.Height >= height;
    });
    if (empty == page.Shelves.end()) return false;
    y = empty->Y;
    x = Take(*empty, width);
    const int rest = empty->Height - height;
    empty->Height = height;
    if (rest > 0) page.Shelves.insert(empty + 1, {y + height, rest, {}});
    return true;
}

void Free(Page& page, int x, int y) {
    auto shelf = std::ranges::find(page.Shelves, y, &Page::Shelf::Y);
    std::erase_if(shelf->Pictures, [x](const Page::Span& picture) { return picture.X == x; });
    // Two empty shelves are one, with room for higher pictures.
    auto join = [&page](auto upper) {
        if (upper + 1 == page.Shelves.end() || !upper->Pictures.empty() || !(upper + 1)->Pictures.empty())
            return;
        upper->Height += (upper + 1)->Height;
        page.Shelves.erase(upper + 1);
    };
    join(shelf);
    if (shelf != page.Shelves.begin()) join(shelf - 1);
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
    // Before there is another page, the gaps above lower pictures are used too.
    for (bool isAnyShelfRight : {false, true}) {
        auto page = std::ranges::find_if(_pages, [&](const auto& candidate) {
            return Reserve(*candidate, wide.Width, wide.Height, isAnyShelfRight, x, y);
        });
        if (page == _pages.end()) continue;
        found = *page;
        break;
    }
    if (!found) {
        found = _pages.emplace_back(std::make_shared<Page>());
        found->Texture = Texture::Create(PagePixels, PagePixels);
        Reserve(*found, wide.Width, wide.Height, false, x, y);
    }
    ++found->Pictures;
    found->Texture->Update(x, y, wide.Width, wide.Height, wide.Pixels.data());
    float pixel = 1.0f / PagePixels;
    return {found, {(x + Rim) * pixel, (y + Rim) * pixel, bitmap.Width * pixel, bitmap.Height * pixel}};
}

bool Atlas::Move(Place& place) {
    const std::shared_ptr<Page> from = place.On;
    const int width = PixelsOf(place.Uv.Width) + 2 * Rim, height = PixelsOf(place.Uv.Height) + 2 * Rim;
    const int fromX = PixelsOf(place.Uv.X) - Rim, fromY = PixelsOf(place.Uv.Y) - Rim;
    int x = 0, y = 0;
    auto to = std::ranges::find_if(_pages, [&](const std::shared_ptr<Page>& page) {
        return page != from && Reserve(*page, width, height, true, x, y);
    });
    if (to == _pages.end()) return false;
    (*to)->Texture->Copy(x, y, *from->Texture, fromX, fromY, width, height);
    ++(*to)->Pictures;
    Rect uv = place.Uv;
    uv.X = static_cast<float>(x + Rim) / PagePixels;
    uv.Y = static_cast<float>(y + Rim) / PagePixels;
    Remove(place);
    place = {*to, uv};
    return true;
}

std::shared_ptr<Atlas::Page> Atlas::EmptiestPage() const {
    std::shared_ptr<Page> emptiest;
    int least = PagePixels * PagePixels / 2;
    for (const std::shared_ptr<Page>& page : _pages) {
        int used = 0;
        for (const Page::Shelf& shelf : page->Shelves) {
            for (const Page::Span& picture : shelf.Pictures) used += picture.Width * shelf.Height;
        }
        if (used < least) {
            least = used;
            emptiest = page;
        }
    }
    return emptiest;
}

void Atlas::DropEmptyPages() {
    std::erase_if(_pages, [](const std::shared_ptr<Page>& page) { return page->Pictures == 0; });
}

void Atlas::Remove(Place& place) {
    if (!place.On) return;
    --place.On->Pictures;
    if (place.Uv.Width < 1) {
        Free(*place.On, PixelsOf(place.Uv.X) - Rim, PixelsOf(place.Uv.Y) - Rim);
    }
    place.On = nullptr;
}

}  // namespace Engine
