/*
 * Registers `UiMask`, which adds no fields or methods of its own.
 */
#include "engine/ui/UiMask.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(UiMask);

}  // namespace Engine
