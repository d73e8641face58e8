/*
 * Places map objects by converting their grid positions to world space with the isometric
 * projection.
 */
#include "game/map/MapObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"

namespace Quarro {

REGISTER_COMPONENT(MapObject);

Vector3 MapObject::GridToWorld(Vector2 gridPosition) const {
    return Utils::CellUtils::IsometricSpaceToWorld(gridPosition);
}

}  // namespace Quarro
