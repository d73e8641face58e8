#pragma once

#include "game/app/tools/CellUtils.h"

#include <array>

// The corners of a camera's view: lower left, upper left, upper right, lower right.
namespace Quarro::Utils::CameraUtils {

constexpr std::array<Vector2, 4> GenerateFramePoints(const Rect& rect) {
    Vector2 min = rect.Min(), max = rect.Max();
    return {min, {min.X, max.Y}, max, {max.X, min.Y}};
}

// The corners, in world coordinates, of a rectangle given in cells of the world map.
constexpr std::array<Vector2, 4> GenerateFramePointsIsometric(const Rect& rect) {
    std::array<Vector2, 4> points = GenerateFramePoints(rect);
    for (Vector2& point : points) point = CellUtils::IsometricSpaceToWorld(point).XY();
    return points;
}

}  // namespace Quarro::Utils::CameraUtils
