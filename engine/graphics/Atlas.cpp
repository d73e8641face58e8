#include "engine/graphics/Atlas.h"

#include <algorithm>
#include <array>
#include <bitset>
#include <cmath>
#include <cstring>

namespace Engine {

namespace {

using Page = Atlas::Page;
constexpr int Rim = Atlas::RimPixels;

int PagePixelsOf(float fraction) { return static_cast<int>(std::lround(fraction * Atlas::PagePixels)); }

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

// Space on a page is allocated in squares with this many pixels per side. A `Row` has one bit per square, set
// if the square is free.
constexpr int Square = 4;
constexpr int Squares = Atlas::PagePixels / Square;
using Row = std::bitset<Squares>;

int SquaresFor(int pixels) { return (pixels + Square - 1) / Square; }

std::array<Row, Squares> FreeRows(const Page& page) {
    std::array<Row, Squares> rows;
    for (Row& row : rows) row.set();
    for (const Page::Shelf& shelf : page.Shelves) {
        Row taken;
        for (const Page::Span& picture : shelf.Pictures)
            taken |= Row().set() >> (Squares - SquaresFor(picture.Width)) << (picture.X / Square);
        const int first = shelf.Y / Square;
        for (int y = first; y < first + SquaresFor(shelf.Height); ++y) rows[y] &= ~taken;
    }
    return rows;
}

// Replaces each element of a list with the AND of itself and the `count` - 1 elements after it. A square then
// stays set only if enough free ones follow it. `combine(n)` must AND each element with the one `n` further
// on. Each step doubles the number of elements combined, so few steps are needed.
template <class F>
void CombineWithNext(int count, F combine) {
    for (int combined = 1, next; combined < count; combined += next)
        combine(next = std::min(combined, count - combined));
}

// Reserves the topmost free space for a picture, as far left as possible. Returns false if there is none.
bool Reserve(Page& page, int width, int height, int& x, int& y) {
    std::array<Row, Squares> rows = FreeRows(page);
    CombineWithNext(SquaresFor(height), [&rows](int next) {
        for (int i = 0; i < Squares; ++i) rows[i] &= i + next < Squares ? rows[i + next] : Row();
    });
    for (int i = 0; i < Squares; ++i) {
        Row& row = rows[i];
        if (row.none()) continue;
        CombineWithNext(SquaresFor(width), [&row](int next) { row &= row >> next; });
        if (row.none()) continue;
        int first = 0;
        while (!row[first]) ++first;
        x = first * Square;
        y = i * Square;
        auto shelf = std::ranges::find_if(
            page.Shelves, [&](const Page::Shelf& each) { return each.Y == y && each.Height == height; });
        if (shelf == page.Shelves.end()) shelf = page.Shelves.insert(shelf, {y, height, {}});
        shelf->Pictures.push_back({x, width});
        return true;
    }
    return false;
}

void Free(Page& page, int x, int y) {
    for (Page::Shelf& shelf : page.Shelves) {
        if (shelf.Y == y)
            std::erase_if(shelf.Pictures, [x](const Page::Span& picture) { return picture.X == x; });
    }
    std::erase_if(page.Shelves, [](const Page::Shelf& shelf) { return shelf.Pictures.empty(); });
}

}  // namespace

Atlas::Place Atlas::Add(const Bitmap& bitmap) {
    // A large picture gets a page of its own, as it would leave little space beside it.
    if (bitmap.Width > PagePixels / 2 || bitmap.Height > PagePixels / 2) {
        auto page = std::make_shared<Page>();
        page->Texture = Texture::Create(bitmap.Width, bitmap.Height, bitmap.Pixels.data());
        page->PictureCount = 1;
        return {page, {0, 0, 1, 1}};
    }

    Bitmap wide = WithRim(bitmap);
    int x = 0, y = 0;
    auto target = std::ranges::find_if(
        _pages, [&](const auto& page) { return Reserve(*page, wide.Width, wide.Height, x, y); });
    if (target == _pages.end()) {
        target = _pages.insert(target, std::make_shared<Page>());
        (*target)->Texture = Texture::Create(PagePixels, PagePixels);
        Reserve(**target, wide.Width, wide.Height, x, y);
    }
    const std::shared_ptr<Page> found = *target;
    ++found->PictureCount;
    found->Texture->Update(x, y, wide.Width, wide.Height, wide.Pixels.data());
    float pixel = 1.0f / PagePixels;
    return {found, {(x + Rim) * pixel, (y + Rim) * pixel, bitmap.Width * pixel, bitmap.Height * pixel}};
}

bool Atlas::Move(Place& place) {
    const std::shared_ptr<Page> from = place.Page;
    const int width = PagePixelsOf(place.Uv.Width) + 2 * Rim,
              height = PagePixelsOf(place.Uv.Height) + 2 * Rim;
    const int fromX = PagePixelsOf(place.Uv.X) - Rim, fromY = PagePixelsOf(place.Uv.Y) - Rim;
    int x = 0, y = 0;
    auto to = std::ranges::find_if(_pages, [&](const std::shared_ptr<Page>& page) {
        return page != from && Reserve(*page, width, height, x, y);
    });
    if (to == _pages.end()) return false;
    (*to)->Texture->Copy(x, y, *from->Texture, fromX, fromY, width, height);
    ++(*to)->PictureCount;
    Rect uv = place.Uv;
    uv.X = static_cast<float>(x + Rim) / PagePixels;
    uv.Y = static_cast<float>(y + Rim) / PagePixels;
    Remove(place);
    place = {*to, uv};
    return true;
}

std::shared_ptr<Atlas::Page> Atlas::FindPageToEmpty() const {
    constexpr int PageArea = PagePixels * PagePixels;
    std::shared_ptr<Page> emptiest;
    int leastUsed = PageArea, free = 0;
    for (const std::shared_ptr<Page>& page : _pages) {
        int used = 0;
        for (const Page::Shelf& shelf : page->Shelves) {
            for (const Page::Span& picture : shelf.Pictures) used += picture.Width * shelf.Height;
        }
        free += PageArea - used;
        if (used >= leastUsed) continue;
        leastUsed = used;
        emptiest = page;
    }
    // Assume that a quarter of the free space can't be used, as not every gap fits a picture.
    const int freeElsewhere = free - (PageArea - leastUsed);
    return leastUsed < freeElsewhere * 3 / 4 ? emptiest : nullptr;
}

void Atlas::DropEmptyPages() {
    std::erase_if(_pages, [](const std::shared_ptr<Page>& page) { return page->PictureCount == 0; });
}

void Atlas::Remove(Place& place) {
    if (!place.Page) return;
    --place.Page->PictureCount;
    if (place.Uv.Width < 1) {
        Free(*place.Page, PagePixelsOf(place.Uv.X) - Rim, PagePixelsOf(place.Uv.Y) - Rim);
    }
    place.Page = nullptr;
}

}  // namespace Engine
