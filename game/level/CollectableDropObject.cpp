/*
 * Registers the component type with the engine, without naming required components.
 */
#include "game/level/CollectableDropObject.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(CollectableDropObject);

}  // namespace Quarro
