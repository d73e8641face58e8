#include "game/level/ground/GroundMap.h"

#include "game/app/tools/CellUtils.h"

#include <algorithm>

namespace Quarro {

// Holes in the lawn up to twice this wide show the earth behind them, wider ones the garden.
constexpr int NarrowHoleHalfWidth = 2;
// The height of the lawn in columns without a sky: above all levels.
constexpr int NoSkyHeight = 1000;

Matter GroundMap::MatterOf(const TileState& state) const {
    // A tile that is being dug already counts as air: its neighbours get new edges before the hole is there.
    if (state.Stage > TileStageEnum::Restoring) return Matter::Air;
    switch (state.Type) {
        case TileTypeEnum::Empty:
            return Matter::Air;
        case TileTypeEnum::DefaultDiggable:
            return Matter::Earth;
        case TileTypeEnum::DefaultIndestructible:
            return Matter::Rock;
        case TileTypeEnum::DefaultDestructible:
        case TileTypeEnum::CustomDestructible:
            return Matter::Brittle;
        case TileTypeEnum::UnmaskedIndestructible:
            return _isSolidObject && _isSolidObject(state.Cell) ? Matter::Object : Matter::Rock;
    }
    return Matter::Air;
}

void GroundMap::Build(const LevelGrid& grid, Vector2Int size, IsSolidObject isSolidObject) {
    _size = size;
    _isSolidObject = std::move(isSolidObject);
    _cells.assign(static_cast<std::size_t>((size.X + 2) * (size.Y + 2)), {});
    for (const auto& [cell, state] : grid) UpdateCell(state);
    FindSky();
    if (_hasSky) FillBorder();
}

std::size_t GroundMap::IndexOf(Vector2Int cell) const {
    const int x = std::clamp(cell.X, -1, _size.X) + 1, y = std::clamp(cell.Y, -1, _size.Y) + 1;
    return static_cast<std::size_t>(y * (_size.X + 2) + x);
}

bool GroundMap::UpdateCell(const TileState& state) {
    Cell& cell = _cells[IndexOf(state.Cell)];
    cell.Visual = state.Visual;
    return std::exchange(cell.Matter, MatterOf(state)) != cell.Matter;
}

int GroundMap::LawnHeightAt(int x) const {
    return _lawnHeights.empty() ? 0 : _lawnHeights[static_cast<std::size_t>(std::clamp(x, 0, _size.X - 1))];
}

float GroundMap::MeanLawnHeight() const {
    int sum = 0, count = 0;
    for (int height : _lawnHeights) {
        if (height == NoSkyHeight) continue;
        sum += height;
        ++count;
    }
    return count == 0 ? 0 : static_cast<float>(sum) / static_cast<float>(count);
}

bool GroundMap::IsGardenVisible(Vector2Int cell) const {
    const Vector2Int right(1, 0);
    // The garden can also be seen through an opening in a wall one cell thick.
    return _hasSky && (IsSky(cell) || (IsSky(cell - right) && IsSky(cell + right)));
}

bool GroundMap::HasLawnBelow(Vector2Int cell) const {
    const Vector2Int right(1, 0);
    // Grass grows one cell into the shade.
    return _hasSky && IsOpen(cell) && (IsSky(cell) || IsSky(cell - right) || IsSky(cell + right));
}

void GroundMap::FindSky() {
    std::vector<int> tops(static_cast<std::size_t>(_size.X));
    for (int x = 0; x < _size.X; ++x) {
        int y = _size.Y;
        // Objects such as doors stand on the lawn, so the sky reaches down behind them.
        auto isOpenBelow = [&] {
            const Matter below = MatterAt({x, y - 1});
            return below == Matter::Air || (below == Matter::Object && y < _size.Y);
        };
        while (y > 0 && isOpenBelow()) --y;
        tops[static_cast<std::size_t>(x)] = y < _size.Y ? y : NoSkyHeight;
    }
    _hasSky = std::ranges::any_of(tops, [](int top) { return top != NoSkyHeight; });
    auto chooseAround = [&](const std::vector<int>& heights, auto choose) {
        std::vector<int> result = heights;
        for (int x = 0; x < _size.X; ++x) {
            auto first = heights.begin() + std::max(0, x - NarrowHoleHalfWidth);
            auto last = heights.begin() + std::min(_size.X, x + NarrowHoleHalfWidth + 1);
            result[static_cast<std::size_t>(x)] = *choose(first, last);
        }
        return result;
    };
    // Takes the highest ground around each column, then the lowest of those heights: this fills narrow holes.
    _lawnHeights =
        chooseAround(chooseAround(tops, [](auto first, auto last) { return std::max_element(first, last); }),
                     [](auto first, auto last) { return std::min_element(first, last); });
}

void GroundMap::FillBorder() {
    bool isRockFloor = true;
    for (int x = 0; x < _size.X; ++x)
        isRockFloor &= MatterAt({x, 0}) == Matter::Rock || MatterAt({x, 0}) == Matter::Object;
    // Follows the rock from `cell` in this direction, and returns what the first cell after it is made of.
    auto matterAfterRock = [this](Vector2Int cell, Vector2Int direction) {
        while (MatterAt(cell) == Matter::Rock && Utils::CellUtils::IsInside(cell, _size)) cell += direction;
        return MatterAt(cell);
    };
    for (int y = -1; y <= _size.Y; ++y) {
        for (int x = -1; x <= _size.X; ++x) {
            const Vector2Int nearestCell(std::clamp(x, 0, _size.X - 1), std::clamp(y, 0, _size.Y - 1));
            if (nearestCell == Vector2Int(x, y)) continue;
            // Objects that fill a cell end at the border. Beyond them, the ground continues like the cells
            // next to them.
            const Vector2Int alongBorder = x == nearestCell.X ? Vector2Int(1, 0) : Vector2Int(0, 1);
            Matter matter = MatterAt(nearestCell);
            for (int sign : {-1, 1}) {
                const Vector2Int neighbour = nearestCell + alongBorder * sign;
                if (matter == Matter::Object && Utils::CellUtils::IsInside(neighbour, _size))
                    matter = MatterAt(neighbour);
            }
            if (matter == Matter::Object) matter = Matter::Air;
            // Rock at the edge of the level continues into the border cell, unless there is earth on both
            // sides of the rock. At the top, it continues only if it reaches a wall of rock beside the level.
            const Matter matterOnOneSide = matterAfterRock(nearestCell, alongBorder),
                         matterOnOtherSide = matterAfterRock(nearestCell, alongBorder * -1);
            const bool isEndOfRock =
                y == _size.Y ? matterOnOneSide != Matter::Rock && matterOnOtherSide != Matter::Rock
                             : matterOnOneSide == Matter::Earth && matterOnOtherSide == Matter::Earth;
            if (MatterAt(nearestCell) == Matter::Rock && isEndOfRock) matter = Matter::Earth;
            // There is always ground below the level, so that nobody falls out: rock if the whole bottom row
            // is rock, otherwise earth.
            if (y < 0 && (matter == Matter::Air || !isRockFloor)) matter = Matter::Earth;
            // Ground that hangs in the sky isn't continued above the level.
            if (y == _size.Y && IsGardenVisible({x, y})) matter = Matter::Air;
            _cells[IndexOf({x, y})].Matter = matter;
        }
    }
}

}  // namespace Quarro
