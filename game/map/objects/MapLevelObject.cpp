#include "game/map/objects/MapLevelObject.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(MapLevelObject);

void MapLevelObject::ConfigureInternal() {
    MapObject::ConfigureInternal();
    LevelParameter = &AddParameter<StringObjectParameter>(LevelParameterName, "");
    IndexParameter = &AddParameter<IntObjectParameter>(IndexParameterName, "0", IndexConstraints());
}

}  // namespace Quarro
