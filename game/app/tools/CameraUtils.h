#pragma once

#include "game/app/tools/CellUtils.h"

#include <array>

namespace Quarro::Utils::CameraUtils {

// Returns the corners in this order: lower left, upper left, upper right, lower right.
constexpr std::array<Vector2, 4> GenerateFramePoints(const Rect& rect) {
    Vector2 min = rect.Min(), max = rect.Max();
    return {min, {min.X, max.Y}, max, {max.X, min.Y}};
}

// Returns the same corners in world coordinates, for a rectangle given in cells of the world map.
constexpr std::array<Vector2, 4> GenerateFramePointsIsometric(const Rect& rect) {
    std::array<Vector2, 4> points = GenerateFramePoints(rect);
    for (Vector2& point : points) point = CellUtils::IsometricSpaceToWorld(point).XY();
    return points;
}

}  // namespace Quarro::Utils::CameraUtils
