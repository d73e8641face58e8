#include "engine/graphics/PictureShape.h"

#include "engine/graphics/Bitmap.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <cstdint>
#include <utility>

namespace Engine {

namespace {

// The picture is divided into at most this many rows and columns.
constexpr int MaxSquaresPerSide = 32;
// The cost of drawing an extra part, in pixels.
constexpr float CostPerPart = 250;

// One bit for each square of the picture, row by row from the top.
using Squares = std::array<std::uint32_t, MaxSquaresPerSide>;

struct Grid {
    explicit Grid(const Bitmap& bitmap)
        : Picture(bitmap),
          Columns(std::min(bitmap.Width, MaxSquaresPerSide)),
          Rows(std::min(bitmap.Height, MaxSquaresPerSide)) {}

    int X(int column) const { return column * Picture.Width / Columns; }
    int Y(int row) const { return row * Picture.Height / Rows; }

    // Returns the squares whose pixels all have this opacity, including `margin` more pixels on every side.
    Squares SquaresWith(std::uint8_t opacity, int margin) const {
        Squares squares{};
        for (int row = 0; row < Rows; ++row) {
            const int top = std::max(Y(row) - margin, 0),
                      bottom = std::min(Y(row + 1) + margin, Picture.Height);
            for (int column = 0; column < Columns; ++column) {
                const int left = std::max(X(column) - margin, 0);
                const int right = std::min(X(column + 1) + margin, Picture.Width);
                if (AllPixelsHave(opacity, left, top, right, bottom))
                    squares[static_cast<std::size_t>(row)] |= 1u << column;
            }
        }
        return squares;
    }

    const Bitmap& Picture;
    int Columns, Rows;

    bool AllPixelsHave(std::uint8_t opacity, int left, int top, int right, int bottom) const {
        for (int y = top; y < bottom; ++y) {
            const std::uint8_t* end = Picture.At(0, y) + static_cast<std::ptrdiff_t>(right) * 4;
            for (const std::uint8_t* pixel = Picture.At(left, y); pixel != end; pixel += 4) {
                if (pixel[3] != opacity) return false;
            }
        }
        return true;
    }
};

// Returns the length of the longest run of ones, and where it begins.
std::pair<int, int> LongestRun(std::uint32_t bits) {
    int length = 0, start = 0;
    for (; bits; bits &= bits >> 1) {
        ++length;
        start = std::countr_zero(bits);
    }
    return {length, start};
}

Rect FindSolidArea(const Grid& grid) {
    const Squares solid = grid.SquaresWith(255, 0);
    struct {
        int Left, Top, Right, Bottom, Area;
    } best{};
    for (int top = 0; top < grid.Rows; ++top) {
        std::uint32_t common = ~0u;
        for (int bottom = top; bottom < grid.Rows; ++bottom) {
            common &= solid[static_cast<std::size_t>(bottom)];
            const int height = bottom + 1 - top;
            if (std::popcount(common) * (grid.Rows - top) <= best.Area) break;
            if (std::popcount(common) * height <= best.Area) continue;
            const auto [length, start] = LongestRun(common);
            if (length * height > best.Area) best = {start, top, start + length, bottom + 1, length * height};
        }
    }
    if (best.Area == 0) return {};
    const int width = grid.Picture.Width, height = grid.Picture.Height;
    int left = grid.X(best.Left), right = grid.X(best.Right);
    int top = grid.Y(best.Top), bottom = grid.Y(best.Bottom);
    // Extend the area beyond whole squares to the exact pixel, so that the solid areas of neighbouring tiles
    // meet.
    while (left > 0 && grid.AllPixelsHave(255, left - 1, top, left, bottom)) --left;
    while (right < width && grid.AllPixelsHave(255, right, top, right + 1, bottom)) ++right;
    while (top > 0 && grid.AllPixelsHave(255, left, top - 1, right, top)) --top;
    while (bottom < height && grid.AllPixelsHave(255, left, bottom, right, bottom + 1)) ++bottom;
    // Each side of the solid area moves inwards by half a pixel, because the pixels next to it bleed in that
    // far. A side on the picture's border stays where it is.
    auto edge = [](int pixel, int length, float inset) {
        const bool isBorder = pixel == 0 || pixel == length;
        return (static_cast<float>(pixel) + (isBorder ? 0 : inset)) / static_cast<float>(length);
    };
    return Rect::MinMax({edge(left, width, 0.5f), 1 - edge(bottom, height, -0.5f)},
                        {edge(right, width, -0.5f), 1 - edge(top, height, 0.5f)});
}

struct Band {
    int From, To, Left, Right;
};

// Divides the rows into the bands that are cheapest to draw, leaving out clear areas where that pays. Returns
// their total cost, in squares, and the bands.
std::pair<float, std::vector<Band>> FindBands(const Squares& visible, int rows, float squaresPerBand) {
    // For each row: the least cost of everything above it, and the last band of that solution.
    std::array<float, MaxSquaresPerSide + 1> minCost{};
    std::array<Band, MaxSquaresPerSide + 1> lastBand{};
    for (int to = 1; to <= rows; ++to) {
        std::uint32_t bits = 0;
        for (int from = to - 1; from >= 0; --from) {
            bits |= visible[static_cast<std::size_t>(from)];
            const int left = bits ? std::countr_zero(bits) : 0, right = std::bit_width(bits);
            const float cost = minCost[static_cast<std::size_t>(from)] +
                               (bits ? static_cast<float>((right - left) * (to - from)) + squaresPerBand : 0);
            if (from + 1 < to && cost >= minCost[static_cast<std::size_t>(to)]) continue;
            minCost[static_cast<std::size_t>(to)] = cost;
            lastBand[static_cast<std::size_t>(to)] = {from, to, left, right};
        }
    }
    std::vector<Band> bands;
    for (int to = rows; to > 0; to = lastBand[static_cast<std::size_t>(to)].From) {
        const Band& band = lastBand[static_cast<std::size_t>(to)];
        if (band.Left < band.Right) bands.push_back(band);
    }
    return {minCost[static_cast<std::size_t>(rows)], bands};
}

std::vector<Rect> FindParts(const Grid& grid) {
    // Squares next to a visible pixel don't count as clear, as the pixel bleeds into them.
    const Squares clear = grid.SquaresWith(0, 1);
    Squares visibleByRow{}, visibleByColumn{};
    for (int y = 0; y < grid.Rows; ++y) {
        for (int x = 0; x < grid.Columns; ++x) {
            if (clear[static_cast<std::size_t>(y)] >> x & 1) continue;
            visibleByRow[static_cast<std::size_t>(y)] |= 1u << x;
            visibleByColumn[static_cast<std::size_t>(x)] |= 1u << y;
        }
    }
    const float squareCount = static_cast<float>(grid.Columns * grid.Rows);
    const float squaresPerBand =
        CostPerPart * squareCount / static_cast<float>(grid.Picture.Width * grid.Picture.Height);
    const auto [rowCost, rowBands] = FindBands(visibleByRow, grid.Rows, squaresPerBand);
    const auto [columnCost, columnBands] = FindBands(visibleByColumn, grid.Columns, squaresPerBand);
    const bool usesRows = rowCost <= columnCost;
    if (std::min(rowCost, columnCost) >= squareCount + squaresPerBand) return {};
    std::vector<Rect> parts;
    // Rounded to multiples of 1/4096, which floats add and subtract exactly, so that neighbouring parts meet.
    auto fraction = [](int pixel, int length) {
        constexpr float Steps = 4096;
        return std::round(static_cast<float>(pixel) * Steps / static_cast<float>(length)) / Steps;
    };
    const int width = grid.Picture.Width, height = grid.Picture.Height;
    for (Band band : usesRows ? rowBands : columnBands) {
        if (!usesRows) band = {band.Left, band.Right, band.From, band.To};
        parts.push_back(
            Rect::MinMax({fraction(grid.X(band.Left), width), 1 - fraction(grid.Y(band.To), height)},
                         {fraction(grid.X(band.Right), width), 1 - fraction(grid.Y(band.From), height)}));
    }
    return parts;
}

}  // namespace

PictureShape PictureShape::FromBitmap(const Bitmap& bitmap) {
    const Grid grid(bitmap);
    return {FindSolidArea(grid), FindParts(grid)};
}

}  // namespace Engine
