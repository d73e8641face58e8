/*
 * Clears a column of tiles and reports the same column as taken cells. Both loops count up from
 * the grid position over the item's height, so they must change together.
 */
#include "game/level/play/gateways/GatewaySceneObject.h"

#include "engine/data/Describe.h"
#include "engine/scene/RefField.h"
#include "game/content/objects/Placement.h"
#include "game/content/tiles/CTile.h"

namespace Quarro {

void GatewaySceneObject::Describe(Description<GatewaySceneObject>& fields) {
    fields.Include<ConfigurableSceneObject>()
        .Add("Animator", &GatewaySceneObject::Animator)
        .Add("Rope", &GatewaySceneObject::Rope);
}

void GatewaySceneObject::ProcessNeighbours(const GetTile& getTile) {
    for (int i = 0; i < Item().Height; ++i)
        getTile(GridPosition.Value() + Vector2(0, static_cast<float>(i))).MakeEmpty();
}

std::vector<ObjectCell> GatewaySceneObject::RecalculateCellsInternal() const {
    std::vector<ObjectCell> cells = LinkedCells();
    for (int i = 0; i < Item().Height; ++i) {
        Vector2 position = GridPosition.Value() + Vector2(0, static_cast<float>(i));
        // A height of 3 at (5, 2) gives a base at (5, 2) and occupied cells at (5, 3) and (5, 4).
        Placement::AddCell(cells, {i == 0 ? ObjectCellEnum::Base : ObjectCellEnum::Occupied, position});
    }
    return cells;
}

}  // namespace Quarro
