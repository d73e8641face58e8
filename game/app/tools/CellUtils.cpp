#include "game/app/tools/CellUtils.h"

#include <algorithm>
#include <cmath>

namespace Quarro::Utils::CellUtils {

namespace {

template <class T>
T Clamp(T value, T min, T max) {
    // `std::clamp` doesn't allow a maximum below the minimum, which an empty grid has.
    return value < min ? min : value > max ? max : value;
}

void AddIfMissing(std::vector<ObjectCell>& cells, const ObjectCell& cell) {
    if (std::find(cells.begin(), cells.end(), cell) == cells.end()) cells.push_back(cell);
}

void AddCellsBetween(ObjectCellEnum type, std::vector<ObjectCell>& cells, Vector2 min, Vector2 max) {
    auto firstCell = [](float edge) { return static_cast<int>(std::floor(edge + 0.51f)); };
    auto endCell = [](float edge) { return static_cast<int>(std::ceil(edge + 0.49f)); };
    for (int x = firstCell(min.X); x < endCell(max.X); ++x) {
        for (int y = firstCell(min.Y); y < endCell(max.Y); ++y) AddIfMissing(cells, {type, x, y});
    }
}

}  // namespace

Vector2Int ClampToGrid(Vector2Int cell, Vector2Int gridSize) {
    return {Clamp(cell.X, 0, gridSize.X - 1), Clamp(cell.Y, 0, gridSize.Y - 1)};
}

Vector2 ClampToGrid(Vector2 gridPosition, Vector2Int gridSize) {
    return {Clamp(gridPosition.X, -0.4f, static_cast<float>(gridSize.X) - 0.6f),
            Clamp(gridPosition.Y, -0.4f, static_cast<float>(gridSize.Y) - 0.6f)};
}

void AddCellsInRect(ObjectCellEnum type, std::vector<ObjectCell>& cells, Vector2 position, const Rect& rect) {
    AddCellsBetween(type, cells, position + rect.Min(), position + rect.Max());
}

void AddCellsInBounds(ObjectCellEnum type, std::vector<ObjectCell>& cells, const Bounds& bounds) {
    AddCellsBetween(type, cells, bounds.Min().XY(), bounds.Max().XY());
}

void AddCellsAroundPoint(ObjectCellEnum type, std::vector<ObjectCell>& cells, Vector2 position,
                         Vector2 point) {
    AddCellsInRect(type, cells, position, {point.X - 0.1f, point.Y - 0.1f, 0.2f, 0.2f});
}

void FillHoles(std::vector<ObjectCell>& cells) {
    std::size_t count = cells.size();
    for (std::size_t i = 0; i < count; ++i) {
        for (std::size_t j = i + 1; j < count; ++j) {
            // Copies, because adding cells may reallocate the list.
            ObjectCell a = cells[i], b = cells[j];
            if (a.X == b.X) {
                for (int y = std::min(a.Y, b.Y) + 1; y < std::max(a.Y, b.Y); ++y)
                    AddIfMissing(cells, {a.Type, a.X, y});
            } else if (a.Y == b.Y) {
                for (int x = std::min(a.X, b.X) + 1; x < std::max(a.X, b.X); ++x)
                    AddIfMissing(cells, {a.Type, x, a.Y});
            }
        }
    }
}

}  // namespace Quarro::Utils::CellUtils
