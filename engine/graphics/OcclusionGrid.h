#pragma once

#include "engine/base/Rect.h"

#include <array>
#include <cstdint>
#include <vector>

namespace Engine {

// Tracks where a picture is hidden by solid things in front of it, with one bit per small square of the
// world. The squares' sides are a power of two, so that the cells of a level consist of whole squares.
class OcclusionGrid {
public:
    // Starts over with a camera's view, of which nothing is hidden yet.
    void Begin(const Rect& seen);
    void Add(const Rect& solid);
    // `Little` is too little to be worth cutting out, or none at all.
    enum class Hidden : std::uint8_t { Little, Some, All };
    Hidden HiddenOf(const Rect& place) const;
    // Returns false if so little of a place is hidden that it is best drawn whole. Otherwise fills `parts`
    // with its visible rectangles, if any.
    bool Cut(const Rect& place, std::vector<Rect>& parts);

private:
    static constexpr int MostSquares = 256;
    using Row = std::array<std::uint64_t, MostSquares / 64>;
    // Adjacent columns that are visible in every row from `From` up.
    struct Run {
        int Left, Right, From;
    };

    // In squares.
    struct Area {
        int Left, Right, Bottom, Top;
    };

    Area AreaOf(const Rect& place) const;
    Hidden HiddenOf(const Area& area) const;
    static std::uint64_t Between(int word, int left, int right);
    std::uint64_t HiddenIn(int row, int word) const {
        return _rows[static_cast<std::size_t>(row)][static_cast<std::size_t>(word)];
    }
    static int Next(const Row& row, int column, bool isHidden);
    void FindRuns(const Row& row, int left, int right, int number);

    Rect _seen;
    float _side = 1;
    Vector2 _corner;
    int _columns = 0;
    std::vector<Row> _rows;
    std::vector<Run> _runs;
    std::vector<Run> _runsBelow;
};

}  // namespace Engine
