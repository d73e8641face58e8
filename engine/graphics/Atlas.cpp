/*
 * Finds room for pictures on shared square textures and hands out their positions as fractions of
 * the texture. A page's shelves record what is taken; free space isn't stored but worked out from
 * them for each reservation. `Add` and `TryMoveToAnotherPage` reserve space through `TryReserve`
 * before they write to a texture. `Remove` turns the fractions back into pixels to find the
 * reservation and give it up. An emptied shared page stays available for new pictures until
 * `DropEmptyPages`.
 */
#include "engine/graphics/Atlas.h"

#include <algorithm>
#include <array>
#include <bitset>
#include <cmath>
#include <cstring>

namespace Engine {

namespace {

using Page = Atlas::Page;
constexpr int Rim = Atlas::RimWidth;

// Valid for shared pages alone, as it assumes a texture of `PageSize` pixels per side.
int ToPagePixels(float fraction) { return static_cast<int>(std::lround(fraction * Atlas::PageSize)); }

// The bitmap must have at least one pixel, as there would be no edge to repeat otherwise.
Bitmap WithRim(const Bitmap& bitmap) {
    Bitmap padded(bitmap.Width + 2 * Rim, bitmap.Height + 2 * Rim);
    // Skips the outermost rows. For a picture 10 pixels high, rows 1 to 12 are filled: row 1
    // repeats picture row 0, and row 12 repeats picture row 9.
    for (int y = 1; y < padded.Height - 1; ++y) {
        const std::uint8_t* row = bitmap.At(0, std::clamp(y - Rim, 0, bitmap.Height - 1));
        std::size_t length = static_cast<std::size_t>(bitmap.Width) * 4;
        std::memcpy(padded.At(1, y), row, 4);
        std::memcpy(padded.At(Rim, y), row, length);
        std::memcpy(padded.At(padded.Width - 2, y), row + length - 4, 4);
    }
    return padded;
}

// Space on a page is allocated in squares with this many pixels per side. A `Row` has one bit per square, set
// if the square is free.
constexpr int SquareSize = 4;
constexpr int SquaresPerSide = Atlas::PageSize / SquareSize;
using Row = std::bitset<SquaresPerSide>;

// Rounds up, so a picture 5 pixels wide takes two squares.
int SquaresFor(int pixels) { return (pixels + SquareSize - 1) / SquareSize; }

std::array<Row, SquaresPerSide> FindFreeSquares(const Page& page) {
    std::array<Row, SquaresPerSide> rows;
    for (Row& row : rows) row.set();
    for (const Page::Shelf& shelf : page.Shelves) {
        Row takenSquares;
        // The right shift leaves one low bit per square of width, and the left shift moves these
        // bits to the picture's column. A width of 10 at X = 8 marks squares 2, 3 and 4.
        for (const Page::Span& picture : shelf.Pictures)
            takenSquares |= Row().set() >> (SquaresPerSide - SquaresFor(picture.Width))
                                               << (picture.X / SquareSize);
        const int top = shelf.Y / SquareSize;
        for (int y = top; y < top + SquaresFor(shelf.Height); ++y) rows[y] &= ~takenSquares;
    }
    return rows;
}

// Clears all squares that don't begin a run of `count` free ones. `andWithSquareAt(offset)` must AND each
// square with the one `offset` further on. Each step doubles the number of squares combined, so few steps are
// needed.
template <class F>
void KeepRunStarts(int count, F andWithSquareAt) {
    // For a count of 5 the offsets are 1, 2 and 1, which combine 2, 4 and then 5 squares. An
    // offset never exceeds the run already combined, so no square in between is missed.
    for (int combined = 1, offset; combined < count; combined += offset)
        andWithSquareAt(offset = std::min(combined, count - combined));
}

// Reserves the topmost free space for a picture, as far left as possible. Returns false if there is none.
bool TryReserve(Page& page, int width, int height, int& x, int& y) {
    std::array<Row, SquaresPerSide> rows = FindFreeSquares(page);
    KeepRunStarts(SquaresFor(height), [&rows](int offset) {
        // Going downwards lets this work in place, as the row further on hasn't been changed yet
        // in this step. Rows beyond the bottom count as taken.
        for (int i = 0; i < SquaresPerSide; ++i)
            rows[i] &= i + offset < SquaresPerSide ? rows[i + offset] : Row();
    });
    // A set bit now means that enough squares are free from here downwards. The first row that
    // also has a wide enough run gives the upper left corner.
    for (int i = 0; i < SquaresPerSide; ++i) {
        Row& row = rows[i];
        if (row.none()) continue;
        KeepRunStarts(SquaresFor(width), [&row](int offset) { row &= row >> offset; });
        if (row.none()) continue;
        int column = 0;
        while (!row[column]) ++column;
        x = column * SquareSize;
        y = i * SquareSize;
        // A shelf's height applies to all its pictures, so a picture of another height gets a
        // separate shelf, even at the same Y.
        auto shelf = std::ranges::find_if(
            page.Shelves, [&](const Page::Shelf& each) { return each.Y == y && each.Height == height; });
        if (shelf == page.Shelves.end()) shelf = page.Shelves.insert(shelf, {y, height, {}});
        shelf->Pictures.push_back({x, width});
        return true;
    }
    return false;
}

// Several shelves can share a Y, so all of them are searched. Reserved areas don't overlap, so a
// corner identifies one picture.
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
    if (bitmap.Width > PageSize / 2 || bitmap.Height > PageSize / 2) {
        // This page isn't added to `_pages`, so it is never searched for room, emptied or dropped
        // there. It lives as long as something holds a pointer to it.
        auto page = std::make_shared<Page>();
        page->Texture = Texture::Create(bitmap.Width, bitmap.Height, bitmap.Pixels.data());
        page->PictureCount = 1;
        return {page, {0, 0, 1, 1}};
    }

    Bitmap padded = WithRim(bitmap);
    int x = 0, y = 0;
    auto target = std::ranges::find_if(
        _pages, [&](const auto& page) { return TryReserve(*page, padded.Width, padded.Height, x, y); });
    if (target == _pages.end()) {
        target = _pages.insert(target, std::make_shared<Page>());
        (*target)->Texture = Texture::Create(PageSize, PageSize);
        // This can't fail: with its rim, a picture measures at most 512 + 4 = 516 pixels per side,
        // and the new page is empty. The call is needed to record the space and set `x` and `y`.
        TryReserve(**target, padded.Width, padded.Height, x, y);
    }
    const std::shared_ptr<Page> page = *target;
    ++page->PictureCount;
    page->Texture->Update(x, y, padded.Width, padded.Height, padded.Pixels.data());
    float uvPerPixel = 1.0f / PageSize;
    // The rim is left out of the fractions, so `Remove` and `TryMoveToAnotherPage` have to add it
    // back.
    return {page,
            {(x + Rim) * uvPerPixel, (y + Rim) * uvPerPixel, bitmap.Width * uvPerPixel,
             bitmap.Height * uvPerPixel}};
}

bool Atlas::TryMoveToAnotherPage(Place& place) {
    const std::shared_ptr<Page> from = place.Page;
    const int width = ToPagePixels(place.Uv.Width) + 2 * Rim,
              height = ToPagePixels(place.Uv.Height) + 2 * Rim;
    const int fromX = ToPagePixels(place.Uv.X) - Rim, fromY = ToPagePixels(place.Uv.Y) - Rim;
    int x = 0, y = 0;
    // Reserves the new space before the old is given up, so the picture stays where it was if no
    // page has room.
    auto to = std::ranges::find_if(_pages, [&](const std::shared_ptr<Page>& page) {
        return page != from && TryReserve(*page, width, height, x, y);
    });
    if (to == _pages.end()) return false;
    (*to)->Texture->Copy(x, y, *from->Texture, fromX, fromY, width, height);
    ++(*to)->PictureCount;
    Rect uv = place.Uv;
    uv.X = static_cast<float>(x + Rim) / PageSize;
    uv.Y = static_cast<float>(y + Rim) / PageSize;
    // `Remove` clears `place.Page`, so the new position is assigned afterwards. The caller must
    // also refresh its own copies of the texture and fractions, as `ArtRenderer::Compact` does.
    Remove(place);
    place = {*to, uv};
    return true;
}

std::shared_ptr<Atlas::Page> Atlas::FindPageToEmpty() const {
    constexpr int PageArea = PageSize * PageSize;
    std::shared_ptr<Page> emptiest;
    int leastUsedArea = PageArea, freeArea = 0;
    for (const std::shared_ptr<Page>& page : _pages) {
        int usedArea = 0;
        for (const Page::Shelf& shelf : page->Shelves) {
            for (const Page::Span& picture : shelf.Pictures) usedArea += picture.Width * shelf.Height;
        }
        freeArea += PageArea - usedArea;
        if (usedArea >= leastUsedArea) continue;
        leastUsedArea = usedArea;
        emptiest = page;
    }
    // Assume that a quarter of the free space can't be used, as not every gap fits a picture.
    const int freeElsewhere = freeArea - (PageArea - leastUsedArea);
    // With used areas of 200000 and 700000, the other page has 348576 pixels free, three quarters
    // of which is 261432, so the first page is returned. A lone page never is, as nothing is free
    // elsewhere.
    return leastUsedArea < freeElsewhere * 3 / 4 ? emptiest : nullptr;
}

void Atlas::DropEmptyPages() {
    std::erase_if(_pages, [](const std::shared_ptr<Page>& page) { return page->PictureCount == 0; });
}

void Atlas::Remove(Place& place) {
    if (!place.Page) return;
    --place.Page->PictureCount;
    // Pictures on shared pages are at most half a page wide, so a width of 1 means a page of its
    // own, which has no shelf entry to free.
    if (place.Uv.Width < 1) {
        Free(*place.Page, ToPagePixels(place.Uv.X) - Rim, ToPagePixels(place.Uv.Y) - Rim);
    }
    place.Page = nullptr;
}

}  // namespace Engine
