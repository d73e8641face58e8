/*
 * Answers questions about the built map by reading the shared grid, which it leaves unchanged.
 * Single-cell questions start from `GetTile`, where null means that the cell is outside the map.
 * The position searches build on each other: one scans a small square of cells around a point, and
 * the other repeats that scan at points along a direction.
 */
#include "game/map/builder/MapBuilderModel.h"

#include "game/app/tools/CellUtils.h"
#include "game/content/records/MapData.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/objects/MapPortalObject.h"

namespace Quarro {

int MapBuilderModel::GetLevelIndex(const std::string& levelId) const {
    const Ref<MapLevelObject>* level = Levels().Find(levelId);
    return level && *level ? (*level)->IndexParameter->IntValue.Value() : -1;
}

Ref<MapObject> MapBuilderModel::SelectableObjectAt(Vector2Int cell) const {
    const CMapTile* tile = GetTile(cell);
    if (!tile || !IsInteractive(tile->State.Value())) return {};
    // If several objects in the cell are interactive, the first in the tile's list wins.
    for (const Ref<MapObject>& object : tile->Objects) {
        if (object->IsInteractive()) return object;
    }
    return {};
}

std::optional<Vector2> MapBuilderModel::TryGetInterestingPositionAround(Vector2 worldPoint) const {
    constexpr int MaxCellDistance = 2;
    Vector2Int centerCell = Utils::CellUtils::WorldToIsometricCell(worldPoint);
    std::optional<Vector2> nearest;
    float nearestSqrDistance = 0;
    // Scans a square, not a circle: around cell (4, 7) it covers X from 2 to 6 and Y from 5 to 9,
    // so the corners count too.
    for (int x = centerCell.X - MaxCellDistance; x <= centerCell.X + MaxCellDistance; ++x) {
        for (int y = centerCell.Y - MaxCellDistance; y <= centerCell.Y + MaxCellDistance; ++y) {
            const CMapTile* tile = GetTile({x, y});
            if (!tile || !CanInteract(tile->State.Value())) continue;
            Vector2 position = Utils::CellUtils::IsometricSpaceToWorld(Vector2Int(x, y)).XY();
            float sqrDistance = (position - worldPoint).SqrLength();
            // On a tie, the cell scanned first stays. `nearestSqrDistance` means nothing until
            // `nearest` is set.
            if (nearest && sqrDistance >= nearestSqrDistance) continue;
            nearest = position;
            nearestSqrDistance = sqrDistance;
        }
    }
    return nearest;
}

std::optional<Vector2> MapBuilderModel::TryGetInterestingPositionTowards(Vector2 worldPoint,
                                                                         Vector2 direction,
                                                                         Vector2 positionToLeave) const {
    // In world units.
    constexpr float Step = 0.1f;
    // The map's full width: half a unit for each row and each column of cells.
    auto maxDistance = static_cast<float>(GridSize().X + GridSize().Y) / 2;
    // Starts at distance 0, so places around `worldPoint` itself come first. A grid of 10 by 20
    // cells is searched up to 15 units away.
    for (float distance = 0; distance < maxDistance; distance += Step) {
        auto found = TryGetInterestingPositionAround(worldPoint + direction.Normalized() * distance);
        // Each scan offers just its nearest position. While that is `positionToLeave`, other cells
        // in the square are passed over until a later step brings one of them nearer.
        if (found && found != positionToLeave) return found;
    }
    return std::nullopt;
}

}  // namespace Quarro
