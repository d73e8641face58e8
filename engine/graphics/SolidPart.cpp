/*
 * Finds the largest fully opaque rectangle on a coarse grid laid over the bitmap. Each row of
 * squares becomes a number with one bit per solid square. The search combines the rows from each
 * top downwards, so the longest run of ones is the widest rectangle across them. The result is
 * then turned into fractions, with the vertical axis flipped.
 */
#include "engine/graphics/SolidPart.h"

#include "engine/graphics/Bitmap.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>

namespace Engine {

namespace {

// The picture is looked at in so many rows and columns.
constexpr int MostSquares = 32;

bool IsSolid(const Bitmap& bitmap, int left, int top, int right, int bottom) {
    for (int y = top; y < bottom; ++y) {
        for (const std::uint8_t* pixel = bitmap.At(left, y); pixel != bitmap.At(right, y); pixel += 4) {
            if (pixel[3] != 255) return false;
        }
    }
    return true;
}

// The longest row of ones: how many, and where it begins.
std::pair<int, int> LongestRun(std::uint32_t bits) {
    int length = 0, start = 0;
    // Each step shortens every run by one, so the last bit left marks the start of the longest:
    // 0b111011 becomes 0b11001, then 0b1000, giving length 3 from bit 3.
    for (; bits; bits &= bits >> 1) {
        ++length;
        start = std::countr_zero(bits);
    }
    return {length, start};
}

}  // namespace

Rect SolidPart(const Bitmap& bitmap) {
    // No more squares than pixels, so no square is empty. Without pixels, the result is an empty
    // `Rect`.
    const int columns = std::min(bitmap.Width, MostSquares), rows = std::min(bitmap.Height, MostSquares);
    auto x = [&](int column) { return column * bitmap.Width / columns; };
    auto y = [&](int row) { return row * bitmap.Height / rows; };
    std::array<std::uint32_t, MostSquares> solid{};
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            if (IsSolid(bitmap, x(column), y(row), x(column + 1), y(row + 1)))
                solid[static_cast<std::size_t>(row)] |= 1u << column;
        }
    }
    struct { int Left, Top, Right, Bottom, Area; } best{};
    for (int top = 0; top < rows; ++top) {
        std::uint32_t common = ~0u;
        for (int bottom = top; bottom < rows; ++bottom) {
            common &= solid[static_cast<std::size_t>(bottom)];
            const int height = bottom + 1 - top;
            // The count of common columns can't grow further down. If even all of them, carried to
            // the last row, wouldn't beat the best, this top is done.
            if (!common || std::popcount(common) * (rows - top) <= best.Area) break;
            if (std::popcount(common) * height <= best.Area) continue;
            auto [length, start] = LongestRun(common);
            if (length * height > best.Area) best = {start, top, start + length, bottom + 1, length * height};
        }
    }
    if (!best.Area) return {};
    // Where the picture goes on, its neighbours shine into the outermost half pixel.
    auto side = [](int at, int squares, int pixel, int pixels, float inwards) {
        // Sides within the picture move inwards by half a pixel: a left side at pixel 10 of 100
        // becomes 0.105, but one at 0 stays 0.
        return (static_cast<float>(pixel) + (at == 0 || at == squares ? 0 : inwards)) / static_cast<float>(pixels);
    };
    return Rect::MinMax({side(best.Left, columns, x(best.Left), bitmap.Width, 0.5f),
                         1 - side(best.Bottom, rows, y(best.Bottom), bitmap.Height, -0.5f)},
                        {side(best.Right, columns, x(best.Right), bitmap.Width, -0.5f),
                         1 - side(best.Top, rows, y(best.Top), bitmap.Height, 0.5f)});
}

}  // namespace Engine
