/*
 * Marks the squares of a view that solid drawings cover, and works out how much of another drawing
 * they hide. `Begin` sizes and empties the grid, `Add` sets bits and the queries read them, so
 * solids must be added before asking about the drawings behind them. Rounding favours the visible:
 * a solid hides just the squares it fills, while a queried rectangle counts each square it
 * touches. `TryCut` asks `OcclusionOf` whether cutting could pay, then joins equal runs of visible
 * columns in successive rows into rectangles.
 */
#include "engine/graphics/OcclusionGrid.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace Engine {

namespace {

// Both in squares. Hidden areas narrower than `MinGap` aren't cut out of a drawing. A drawing is cut only if
// that saves at least `MinSquaresSavedPerPart` for each part left to draw.
constexpr int MinGap = 3;
constexpr int MinSquaresSavedPerPart = 12;
// Tolerance for rounding errors.
constexpr float Epsilon = 1e-3f;

}  // namespace

// The view needs a positive width or height, as the square size would otherwise be 0. A view of 16
// by 9 gives 16 / 254 = 0.063, which is rounded up to the next power of two, 0.125.
void OcclusionGrid::Begin(const Rect& view) {
    _view = view;
    // Leaves two squares to spare, as squares at the view's borders may be only partly inside it.
    _squareSize =
        std::exp2(std::ceil(std::log2(std::max(view.Width, view.Height) / (MaxSquaresPerSide - 2))));
    _firstSquare = {std::floor(view.X / _squareSize), std::floor(view.Y / _squareSize)};
    // Counts squares that are partly in view: with squares of 0.125, a view from 0.3 to 16.3 runs
    // from square 2 up to 131, which makes 129 columns instead of 128.
    _columns = static_cast<int>(std::ceil(view.Max().X / _squareSize) - _firstSquare.X);
    _rows.assign(static_cast<std::size_t>(std::ceil(view.Max().Y / _squareSize) - _firstSquare.Y), {});
}

// Returns the bits of one word of a row that lie between two columns.
std::uint64_t OcclusionGrid::BitsBetween(int word, int left, int right) {
    // `left` is included and `right` is not: 3 and 6 give bits 3, 4 and 5. The word must lie in
    // the range from `left / 64` to `right / 64`, as others would come back full.
    std::uint64_t bits = ~std::uint64_t{0};
    if (word == left / 64) bits &= ~std::uint64_t{0} << left % 64;
    if (word == right / 64) bits &= ~(~std::uint64_t{0} << right % 64);
    return bits;
}

void OcclusionGrid::Add(const Rect& solid) {
    if (!solid.Overlaps(_view)) return;
    const int rows = static_cast<int>(_rows.size());
    // Rounds inwards, to the first square that is covered from its beginning: with squares of
    // 0.125, an edge at 1.05 is at 8.4 and gives square 9. An edge at or beyond the view's border
    // gives 0, so that a border square counts as covered although part of it is out of view.
    auto firstCovered = [this](float edge, float border, float firstSquare) {
        return edge <= border ? 0 : static_cast<int>(std::ceil(edge / _squareSize - Epsilon) - firstSquare);
    };
    // The counterpart for the far edge, rounded down: 1.95 is at 15.6 and gives 15, the first
    // square no longer covered.
    auto endCovered = [this](float edge, float border, float firstSquare, int count) {
        return edge >= border ? count
                              : static_cast<int>(std::floor(edge / _squareSize + Epsilon) - firstSquare);
    };
    const int left = firstCovered(solid.X, _view.X, _firstSquare.X),
              bottom = firstCovered(solid.Y, _view.Y, _firstSquare.Y);
    const int right = endCovered(solid.Max().X, _view.Max().X, _firstSquare.X, _columns);
    const int top = endCovered(solid.Max().Y, _view.Max().Y, _firstSquare.Y, rows);
    // In a solid narrower than a square, `left` can exceed `right` by one. Then either the loop
    // doesn't run or the mask is empty, so nothing is hidden.
    for (int word = left / 64; word * 64 < right; ++word) {
        const std::uint64_t bits = BitsBetween(word, left, right);
        for (int row = bottom; row < top; ++row)
            _rows[static_cast<std::size_t>(row)][static_cast<std::size_t>(word)] |= bits;
    }
}

// Returns the first hidden square from `column` on or, if `isHidden` is false, the first visible one. Returns
// `MaxSquaresPerSide` if there is none.
int OcclusionGrid::Next(const Row& row, int column, bool isHidden) {
    for (int word = column / 64; word < static_cast<int>(row.size()); ++word) {
        std::uint64_t bits = row[static_cast<std::size_t>(word)];
        // Inverted, the visible squares are the set bits, so one search serves both cases. Columns
        // beyond the view are never hidden and count as visible; `FindVisibleRuns` therefore
        // limits what it gets to `right`.
        if (!isHidden) bits = ~bits;
        if (word == column / 64) bits &= ~std::uint64_t{0} << column % 64;
        if (bits) return word * 64 + std::countr_zero(bits);
    }
    return MaxSquaresPerSide;
}

void OcclusionGrid::FindVisibleRuns(const Row& row, int left, int right, int rowIndex) {
    _runs.clear();
    for (int from = Next(row, left, false); from < right;) {
        const int to = std::min(Next(row, from, true), right);
        // Visible columns 0 to 5 and 7 to 10 become one run from 0 to 10, as the gap of 2 is too
        // narrow; with a gap of 3 they stay apart. Hidden squares before the first run or after
        // the last are left out however few they are.
        if (!_runs.empty() && from - _runs.back().Right < MinGap) {
            _runs.back().Right = to;
        } else {
            _runs.push_back({from, to, rowIndex});
        }
        from = to < right ? Next(row, to, false) : right;
    }
}

OcclusionGrid::Area OcclusionGrid::AreaOf(const Rect& rect) const {
    const Rect within =
        Rect::MinMax({std::max(rect.X, _view.X), std::max(rect.Y, _view.Y)},
                     {std::min(rect.Max().X, _view.Max().X), std::min(rect.Max().Y, _view.Max().Y)});
    // Outside the view the area is empty. `OcclusionOf` then finds no visible square and answers
    // `All`, so such a drawing isn't drawn.
    if (within.Width <= 0 || within.Height <= 0) return {};
    return {static_cast<int>(std::floor(within.X / _squareSize) - _firstSquare.X),
            std::min(static_cast<int>(std::ceil(within.Max().X / _squareSize) - _firstSquare.X), _columns),
            static_cast<int>(std::floor(within.Y / _squareSize) - _firstSquare.Y),
            std::min(static_cast<int>(std::ceil(within.Max().Y / _squareSize) - _firstSquare.Y),
                     static_cast<int>(_rows.size()))};
}

OcclusionGrid::Occlusion OcclusionGrid::OcclusionOf(const Rect& rect) const {
    return OcclusionOf(AreaOf(rect));
}

OcclusionGrid::Occlusion OcclusionGrid::OcclusionOf(const Area& area) const {
    // First the quick test: most drawings are hidden completely or not at all.
    bool isAnyHidden = false, isAllHidden = true;
    for (int word = area.Left / 64; word * 64 < area.Right; ++word) {
        const std::uint64_t all = BitsBetween(word, area.Left, area.Right);
        for (int row = area.Bottom; row < area.Top; ++row) {
            const std::uint64_t hidden = HiddenBits(row, word) & all;
            isAnyHidden |= hidden != 0;
            isAllHidden &= hidden == all;
        }
    }
    if (isAllHidden) return Occlusion::All;
    if (!isAnyHidden) return Occlusion::Little;
    // Stops soon after reaching the threshold, as the exact number doesn't matter. With fewer
    // hidden squares, a cut couldn't pay even for a single part.
    int hiddenSquares = 0;
    for (int word = area.Left / 64; word * 64 < area.Right; ++word) {
        const std::uint64_t all = BitsBetween(word, area.Left, area.Right);
        for (int row = area.Bottom; row < area.Top && hiddenSquares < MinSquaresSavedPerPart; ++row)
            hiddenSquares += std::popcount(HiddenBits(row, word) & all);
    }
    return hiddenSquares < MinSquaresSavedPerPart ? Occlusion::Little : Occlusion::Some;
}

bool OcclusionGrid::TryCut(const Rect& rect, std::vector<Rect>& parts) {
    parts.clear();
    const Area area = AreaOf(rect);
    const auto [left, right, bottom, top] = area;
    const Occlusion extent = OcclusionOf(area);
    // `All` returns true with no parts, and `Little` returns false.
    if (extent != Occlusion::Some) return extent == Occlusion::All;

    int visibleSquares = 0;
    auto addPart = [&](const Run& run, int end) {
        visibleSquares += (run.Right - run.Left) * (end - run.Bottom);
        auto cornerAt = [&](int column, int row) {
            return Vector2((_firstSquare.X + static_cast<float>(column)) * _squareSize,
                           (_firstSquare.Y + static_cast<float>(row)) * _squareSize);
        };
        const Vector2 min = cornerAt(run.Left, run.Bottom), max = cornerAt(run.Right, end);
        // Cuts run along the squares, but the outer edges stay exactly those of `rect`.
        parts.push_back(
            Rect::MinMax({run.Left == left ? rect.X : min.X, run.Bottom == bottom ? rect.Y : min.Y},
                         {run.Right == right ? rect.Max().X : max.X, end == top ? rect.Max().Y : max.Y}));
    };
    auto isSameAsRowBelow = [&](int row) {
        for (int word = left / 64; word * 64 < right; ++word) {
            if ((HiddenBits(row, word) ^ HiddenBits(row - 1, word)) & BitsBetween(word, left, right))
                return false;
        }
        return true;
    };
    _runsBelow.clear();
    for (int row = bottom; row < top; ++row) {
        // The same hidden squares give the same runs, so the open ones in `_runsBelow` simply
        // continue upwards.
        if (row > bottom && isSameAsRowBelow(row)) continue;
        FindVisibleRuns(_rows[static_cast<std::size_t>(row)], left, right, row);
        // A run with the same columns as an open one takes over its lower edge, and the part keeps
        // growing. An open run without such a match ends below this row. If columns 0 to 10 are
        // visible in rows 0 to 4, and 6 to 10 in rows 4 to 8, the first part is closed at row 4
        // and a second one begins.
        for (const Run& runBelow : _runsBelow) {
            auto same = std::ranges::find_if(_runs, [&](const Run& run) {
                return run.Left == runBelow.Left && run.Right == runBelow.Right;
            });
            if (same == _runs.end()) {
                addPart(runBelow, row);
            } else {
                same->Bottom = runBelow.Bottom;
            }
        }
        std::swap(_runs, _runsBelow);
    }
    // Runs still open after the last row end at the top of the area.
    for (const Run& run : _runsBelow) addPart(run, top);
    // Narrow gaps joined into runs count as visible here, so this can be less than what
    // `OcclusionOf` counted. In the example above, 80 - 40 - 16 leaves 24 hidden squares for two
    // parts, just enough for the cut. If the result is false, `parts` may still hold pieces, which
    // the caller must ignore.
    const int hidden = (right - left) * (top - bottom) - visibleSquares;
    return hidden > 0 && (parts.empty() || hidden >= static_cast<int>(parts.size()) * MinSquaresSavedPerPart);
}

}  // namespace Engine
