/*
 * Registers the component; its behaviour comes from `ConfigurableSceneObjectOf<CollectableItem>`.
 */
#include "game/level/drops/CollectableDropObject.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(CollectableDropObject);

}  // namespace Quarro
