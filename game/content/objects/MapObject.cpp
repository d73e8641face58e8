/*
 * Places an object on a world map. The base class converts each new grid position through the
 * `GridToWorld` override here, while a second subscription turns the same position into a depth
 * offset for the layer setters below the object.
 */
#include "game/content/objects/MapObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/layers/LayerSetter.h"
#include "game/content/layers/LayerUtils.h"

namespace Quarro {

REGISTER_COMPONENT(MapObject);

void MapObject::Describe(Description<MapObject>& fields) {
    fields.Include<ConfigurableSceneObject>().Add("TapArea", &MapObject::TapArea);
}

MapObjectEnum MapObject::Kind() const {
    // Any type other than a static obstacle counts as a decoration. Both kinds come before
    // `Level`, so neither is interactive.
    return Item().DecorType == MapItemTypeEnum::StaticObstacle ? MapObjectEnum::Obstacle
                                                               : MapObjectEnum::Decoration;
}

void MapObject::ConfigureInternal() {
    FollowTransformations();
    // Draw the object in front of those that are further away and behind those that are nearer.
    GridPosition
        .Subscribe([this](Vector2 position) {
            // An object at (1, 1) gets -200 and one at (2, 3) gets -500, so the first is drawn in
            // front.
            int depth = LayerUtils::MapCellToSortingOrder(position);
            Object().ForEachBelow<MapLayerSetter>(
                true, [&](MapLayerSetter& layers) { layers.SetDepthOffset(depth); });
        })
        .AddTo(UntilDestroyed);
}

Vector3 MapObject::GridToWorld(Vector2 gridPosition) const {
    return Utils::CellUtils::IsometricSpaceToWorld(gridPosition);
}

ObjectParameterConstraints MapObject::IndexConstraints() {
    ObjectParameterConstraints constraints;
    // `AddLevelIndexConstraints` adds just the limits, so the editor type has to be set here.
    constraints.EditorType = ParameterEditorTypeEnum::IntRange;
    ConstraintExtensions::AddLevelIndexConstraints(constraints);
    return constraints;
}

}  // namespace Quarro
