#include "engine/graphics/OcclusionGrid.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace Engine {

namespace {

// Both in squares. Hidden areas narrower than `MinGap` aren't cut out of a drawing. A drawing is cut only if
// that saves at least `SquaresPerPart` for each part left to draw.
constexpr int MinGap = 3;
constexpr int SquaresPerPart = 12;
// Tolerance for rounding errors.
constexpr float Epsilon = 1e-3f;

}  // namespace

void OcclusionGrid::Begin(const Rect& seen) {
    _seen = seen;
    // Leaves two squares to spare, as squares at the view's borders may be only partly inside it.
    _squareSize = std::exp2(std::ceil(std::log2(std::max(seen.Width, seen.Height) / (MaxSquares - 2))));
    _corner = {std::floor(seen.X / _squareSize), std::floor(seen.Y / _squareSize)};
    _columns = static_cast<int>(std::ceil(seen.Max().X / _squareSize) - _corner.X);
    _rows.assign(static_cast<std::size_t>(std::ceil(seen.Max().Y / _squareSize) - _corner.Y), {});
}

// Returns the bits of one word of a row that lie between two columns.
std::uint64_t OcclusionGrid::BitsBetween(int word, int left, int right) {
    std::uint64_t bits = ~std::uint64_t{0};
    if (word == left / 64) bits &= ~std::uint64_t{0} << left % 64;
    if (word == right / 64) bits &= ~(~std::uint64_t{0} << right % 64);
    return bits;
}

void OcclusionGrid::Add(const Rect& solid) {
    if (!solid.Overlaps(_seen)) return;
    const int rows = static_cast<int>(_rows.size());
    auto first = [this](float edge, float border, float corner) {
        return edge <= border ? 0 : static_cast<int>(std::ceil(edge / _squareSize - Epsilon) - corner);
    };
    auto last = [this](float edge, float border, float corner, int count) {
        return edge >= border ? count : static_cast<int>(std::floor(edge / _squareSize + Epsilon) - corner);
    };
    const int left = first(solid.X, _seen.X, _corner.X), bottom = first(solid.Y, _seen.Y, _corner.Y);
    const int right = last(solid.Max().X, _seen.Max().X, _corner.X, _columns);
    const int top = last(solid.Max().Y, _seen.Max().Y, _corner.Y, rows);
    for (int word = left / 64; word * 64 < right; ++word) {
        const std::uint64_t bits = BitsBetween(word, left, right);
        for (int row = bottom; row < top; ++row)
            _rows[static_cast<std::size_t>(row)][static_cast<std::size_t>(word)] |= bits;
    }
}

// Returns the first hidden square from `column` on or, if `isHidden` is false, the first visible one. Returns
// `MaxSquares` if there is none.
int OcclusionGrid::Next(const Row& row, int column, bool isHidden) {
    for (int word = column / 64; word < static_cast<int>(row.size()); ++word) {
        std::uint64_t bits = row[static_cast<std::size_t>(word)];
        if (!isHidden) bits = ~bits;
        if (word == column / 64) bits &= ~std::uint64_t{0} << column % 64;
        if (bits) return word * 64 + std::countr_zero(bits);
    }
    return MaxSquares;
}

void OcclusionGrid::FindRuns(const Row& row, int left, int right, int rowIndex) {
    _runs.clear();
    for (int from = Next(row, left, false); from < right;) {
        const int to = std::min(Next(row, from, true), right);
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
        Rect::MinMax({std::max(rect.X, _seen.X), std::max(rect.Y, _seen.Y)},
                     {std::min(rect.Max().X, _seen.Max().X), std::min(rect.Max().Y, _seen.Max().Y)});
    if (within.Width <= 0 || within.Height <= 0) return {};
    return {static_cast<int>(std::floor(within.X / _squareSize) - _corner.X),
            std::min(static_cast<int>(std::ceil(within.Max().X / _squareSize) - _corner.X), _columns),
            static_cast<int>(std::floor(within.Y / _squareSize) - _corner.Y),
            std::min(static_cast<int>(std::ceil(within.Max().Y / _squareSize) - _corner.Y),
                     static_cast<int>(_rows.size()))};
}

OcclusionGrid::Hidden OcclusionGrid::HiddenOf(const Rect& rect) const { return HiddenOf(AreaOf(rect)); }

OcclusionGrid::Hidden OcclusionGrid::HiddenOf(const Area& area) const {
    // First the quick test: most drawings are hidden completely or not at all.
    bool isAnyHidden = false, isAllHidden = true;
    for (int word = area.Left / 64; word * 64 < area.Right; ++word) {
        const std::uint64_t all = BitsBetween(word, area.Left, area.Right);
        for (int row = area.Bottom; row < area.Top; ++row) {
            const std::uint64_t hidden = HiddenIn(row, word) & all;
            isAnyHidden |= hidden != 0;
            isAllHidden &= hidden == all;
        }
    }
    if (isAllHidden) return Hidden::All;
    if (!isAnyHidden) return Hidden::Little;
    int squares = 0;
    for (int word = area.Left / 64; word * 64 < area.Right; ++word) {
        const std::uint64_t all = BitsBetween(word, area.Left, area.Right);
        for (int row = area.Bottom; row < area.Top && squares < SquaresPerPart; ++row)
            squares += std::popcount(HiddenIn(row, word) & all);
    }
    return squares < SquaresPerPart ? Hidden::Little : Hidden::Some;
}

bool OcclusionGrid::TryCut(const Rect& rect, std::vector<Rect>& parts) {
    parts.clear();
    const Area area = AreaOf(rect);
    const auto [left, right, bottom, top] = area;
    const Hidden extent = HiddenOf(area);
    if (extent != Hidden::Some) return extent == Hidden::All;

    int visibleSquares = 0;
    auto add = [&](const Run& run, int end) {
        visibleSquares += (run.Right - run.Left) * (end - run.From);
        auto at = [&](int column, int row) {
            return Vector2((_corner.X + static_cast<float>(column)) * _squareSize,
                           (_corner.Y + static_cast<float>(row)) * _squareSize);
        };
        const Vector2 min = at(run.Left, run.From), max = at(run.Right, end);
        // Cuts run along the squares, but the outer edges stay exactly those of `rect`.
        parts.push_back(
            Rect::MinMax({run.Left == left ? rect.X : min.X, run.From == bottom ? rect.Y : min.Y},
                         {run.Right == right ? rect.Max().X : max.X, end == top ? rect.Max().Y : max.Y}));
    };
    auto isLikeBelow = [&](int row) {
        for (int word = left / 64; word * 64 < right; ++word) {
            if ((HiddenIn(row, word) ^ HiddenIn(row - 1, word)) & BitsBetween(word, left, right))
                return false;
        }
        return true;
    };
    _runsBelow.clear();
    for (int row = bottom; row < top; ++row) {
        if (row > bottom && isLikeBelow(row)) continue;
        FindRuns(_rows[static_cast<std::size_t>(row)], left, right, row);
        for (const Run& below : _runsBelow) {
            auto same = std::ranges::find_if(
                _runs, [&](const Run& run) { return run.Left == below.Left && run.Right == below.Right; });
            if (same == _runs.end()) {
                add(below, row);
            } else {
                same->From = below.From;
            }
        }
        std::swap(_runs, _runsBelow);
    }
    for (const Run& run : _runsBelow) add(run, top);
    const int hidden = (right - left) * (top - bottom) - visibleSquares;
    return hidden > 0 && (parts.empty() || hidden >= static_cast<int>(parts.size()) * SquaresPerPart);
}

}  // namespace Engine
