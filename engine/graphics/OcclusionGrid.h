#pragma once

#include "engine/base/Rect.h"

#include <array>
#include <cstdint>
#include <vector>

namespace Engine {

// Tracks which parts of a camera's view are hidden behind solid drawings, with one bit per small square of
// the world. The squares' sides are a power of two, so that the cells of a level consist of whole squares.
class OcclusionGrid {
public:
    // Starts over with the part of the world that a camera sees, none of it hidden yet.
    void Begin(const Rect& view);
    // Hides every square that `solid` covers completely. Parts of squares outside the view don't count.
    void Add(const Rect& solid);
    // How much of a drawing is hidden. `Little` is none, or too little to be worth cutting out.
    enum class Occlusion : std::uint8_t { Little, Some, All };
    Occlusion OcclusionOf(const Rect& rect) const;
    // Cuts a drawing's rectangle into its visible parts; there are none if all of it is hidden. Returns false
    // if the drawing should be drawn whole, as too little of it is hidden.
    bool TryCut(const Rect& rect, std::vector<Rect>& parts);

private:
    static constexpr int MaxSquaresPerSide = 256;
    using Row = std::array<std::uint64_t, MaxSquaresPerSide / 64>;
    // Adjacent columns to draw, from row `Bottom` up to the one being examined. Hidden gaps that are too
    // narrow to cut out are included.
    struct Run {
        int Left, Right, Bottom;
    };

    // In squares.
    struct Area {
        int Left, Right, Bottom, Top;
    };

    Area AreaOf(const Rect& rect) const;
    Occlusion OcclusionOf(const Area& area) const;
    static std::uint64_t BitsBetween(int word, int left, int right);
    std::uint64_t HiddenBits(int row, int word) const {
        return _rows[static_cast<std::size_t>(row)][static_cast<std::size_t>(word)];
    }
    static int Next(const Row& row, int column, bool isHidden);
    void FindVisibleRuns(const Row& row, int left, int right, int rowIndex);

    Rect _view;
    float _squareSize = 1;
    Vector2 _firstSquare;
    int _columns = 0;
    std::vector<Row> _rows;
    std::vector<Run> _runs;
    std::vector<Run> _runsBelow;
};

}  // namespace Engine
