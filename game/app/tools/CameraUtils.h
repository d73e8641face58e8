#pragma once

#include "game/app/tools/CellUtils.h"

#include <array>

// The corners of what a camera sees: lower left, upper left, upper right, lower right.
namespace Quarro::Utils::CameraUtils {

constexpr std::array<Vector2, 4> GenerateFramePoints(const Rect& rect) {
    Vector2 min = rect.Min(), max = rect.Max();
    return {min, {min.X, max.Y}, max, {max.X, min.Y}};
}

// The same for a rectangle on the world map's grid.
constexpr std::array<Vector2, 4> GenerateFramePointsIsometric(const Rect& rect) {
    std::array<Vector2, 4> points = GenerateFramePoints(rect);
    for (Vector2& point : points) point = CellUtils::IsometricSpaceToWorld(point).XY();
    return points;
}

}  // namespace Quarro::Utils::CameraUtils
