/*
 * Registers the layer setters for levels and maps as scene components.
 */
#include "game/content/layers/LayerSetter.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(LevelLayerSetter);
REGISTER_COMPONENT(MapLayerSetter);

}  // namespace Quarro
