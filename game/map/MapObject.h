#pragma once

#include "game/content/items/MapPlaceableItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"

namespace Quarro {

// Something that stands on a world map. Its template needs no component for that.
class MapObject : public ComponentOf<MapObject, ConfigurableSceneObjectOf<MapPlaceableItem>> {
protected:
    Vector3 GridToWorld(Vector2 gridPosition) const override;
};

}  // namespace Quarro
