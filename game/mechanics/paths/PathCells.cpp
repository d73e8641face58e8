#include "game/mechanics/paths/PathCells.h"

#include "game/content/objects/Placement.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

std::vector<ObjectCell> CellsAlong(const Paths::Curve& path, Vector2 origin) {
    constexpr float Stride = 0.3f;
    // No level is as large, whatever a file says of its paths.
    constexpr float LongestPath = 1000;
    std::vector<ObjectCell> cells;
    const float length = std::min(path.Length(), LongestPath);
    for (int i = 0; static_cast<float>(i) * Stride <= length; ++i) {
        const Vector2 point = origin + path.GetPositionAt(static_cast<float>(i) * Stride);
        Placement::AddCell(cells, {ObjectCellEnum::Occupied, static_cast<int>(std::floor(point.X + 0.5f)),
                                   static_cast<int>(std::floor(point.Y + 0.5f))});
    }
    return cells;
}

}  // namespace Quarro
