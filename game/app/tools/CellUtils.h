#pragma once

#include "engine/base/Bounds.h"
#include "engine/base/Rect.h"
#include "engine/base/Vector2Int.h"
#include "game/Namespaces.h"
#include "game/app/values/ObjectCell.h"

#include <climits>
#include <vector>

// Cells and where they are in the world. A cell (x, y) of a level is a square centred on the point (x, y);
// the world map's cells are diamonds, flattened as if seen from above at an angle.
namespace Quarro::Utils::CellUtils {

// The height of a cell of the world map, divided by its width.
constexpr float AspectRatio = 0.5305555f;
constexpr Vector2Int InfiniteGridSize{INT_MAX, INT_MAX};

// Convert between a cell and its number, in a grid that is numbered row by row.
constexpr int CellToIndex(Vector2Int size, Vector2Int cell) { return cell.Y * size.X + cell.X; }
constexpr Vector2Int IndexToCell(Vector2Int size, int index) { return {index % size.X, index / size.X}; }

constexpr bool IsInside(Vector2Int cell, Vector2Int size) {
    return cell.X >= 0 && cell.Y >= 0 && cell.X < size.X && cell.Y < size.Y;
}

inline Vector2Int WorldToSquareCell(const Vector3& point) { return RoundToVector2Int(point.XY()); }
constexpr Vector3 SquareSpaceToWorld(Vector2Int cell) { return Vector3(static_cast<Vector2>(cell)); }

constexpr Vector3 IsometricSpaceToWorld(Vector2 position) {
    return {(position.X - position.Y) * 0.5f, (position.X + position.Y) * 0.5f * AspectRatio};
}
constexpr Vector3 IsometricSpaceToWorld(Vector2Int cell) {
    return {static_cast<float>(cell.X - cell.Y) * 0.5f,
            static_cast<float>(cell.X + cell.Y) * 0.5f * AspectRatio};
}
constexpr Vector2 WorldToIsometricSpace(const Vector3& point) {
    float y = point.Y / AspectRatio - point.X;
    return {point.X + point.X + y, y};
}
inline Vector2Int WorldToIsometricCell(const Vector3& point) {
    return RoundToVector2Int(WorldToIsometricSpace(point));
}

// The nearest cell of the grid.
Vector2Int ClampToGrid(Vector2Int cell, Vector2Int gridSize);
// The nearest position at least 0.1 inside the grid's edge, so that it rounds to one of the grid's cells.
Vector2 ClampToGrid(Vector2 gridPosition, Vector2Int gridSize);
inline Vector2Int ClampToInfiniteGrid(Vector2Int cell) { return ClampToGrid(cell, InfiniteGridSize); }
inline Vector2 ClampToInfiniteGrid(Vector2 position) { return ClampToGrid(position, InfiniteGridSize); }

// Add the cells covered by `rect`, which is relative to `position`, or by `bounds`. Cells already in the list
// are skipped, whatever their type. So are cells that the rectangle enters by 0.01 or less.
void AddCellsInRect(ObjectCellEnum type, std::vector<ObjectCell>& cells, Vector2 position, const Rect& rect);
void AddCellsInBounds(ObjectCellEnum type, std::vector<ObjectCell>& cells, const Bounds& bounds);
// Does the same for a square of 0.2 by 0.2 around `point`, which is relative to `position`.
void AddCellsAroundPoint(ObjectCellEnum type, std::vector<ObjectCell>& cells, Vector2 position,
                         Vector2 point);
// Adds the missing cells between any two cells in the same row or column. The new cells get the type of
// whichever of the two comes first in the list.
void FillHoles(std::vector<ObjectCell>& cells);

}  // namespace Quarro::Utils::CellUtils
