#include "game/mechanics/paths/PathCells.h"

#include "game/app/tools/CellUtils.h"
#include "game/content/objects/Placement.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

constexpr float Stride = 0.3f;

// The limit is longer than any real path. It keeps a faulty level file from hanging the game.
static float CappedLength(const Paths::Curve& path) { return std::min(path.Length(), 1000.0f); }

std::vector<ObjectCell> CellsAlong(const Paths::Curve& path, Vector2 origin) {
    std::vector<ObjectCell> cells;
    const float length = CappedLength(path);
    for (int i = 0; static_cast<float>(i) * Stride <= length; ++i) {
        const Vector2 point = origin + path.GetPositionAt(static_cast<float>(i) * Stride);
        Placement::AddCell(cells, {ObjectCellEnum::Occupied, static_cast<int>(std::floor(point.X + 0.5f)),
                                   static_cast<int>(std::floor(point.Y + 0.5f))});
    }
    return cells;
}

std::vector<ObjectCell> CellsAlong(const Paths::Curve& path, Vector2 origin, const Rect& body) {
    std::vector<ObjectCell> cells;
    const float length = CappedLength(path);
    // Cut the last stride short, so that the very end of the path is included.
    for (float distance = 0; distance < length + Stride; distance += Stride) {
        Utils::CellUtils::AddCellsInRect(ObjectCellEnum::Occupied, cells,
                                         origin + path.GetPositionAt(std::min(distance, length)), body);
    }
    return cells;
}

}  // namespace Quarro
