/*
 * Registers the map scene as a component under its class name.
 */
#include "game/map/MapScene.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro::Scenes {

REGISTER_COMPONENT(MapScene);

}  // namespace Quarro::Scenes
