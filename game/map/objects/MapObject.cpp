/*
 * Supplies what map objects have in common: a default kind, the conversion from grid to world
 * coordinates, and the limits of index parameters.
 */
#include "game/map/objects/MapObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"

namespace Quarro {

REGISTER_COMPONENT(MapObject);

MapObjectEnum MapObject::Kind() const {
    return Item().DecorType == MapItemTypeEnum::StaticObstacle ? MapObjectEnum::Obstacle
                                                               : MapObjectEnum::Decoration;
}

Vector3 MapObject::GridToWorld(Vector2 gridPosition) const {
    return Utils::CellUtils::IsometricSpaceToWorld(gridPosition);
}

// Used for the index of levels and of the portal alike, so that the two stay comparable when
// objects are sorted.
ObjectParameterConstraints MapObject::IndexConstraints() {
    ObjectParameterConstraints constraints;
    constraints.EditorType = ParameterEditorTypeEnum::IntRange;
    ConstraintExtensions::AddLevelIndexConstraints(constraints);
    return constraints;
}

}  // namespace Quarro
