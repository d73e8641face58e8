/*
 * Registers the component that gives an object its audio event stream.
 */
#include "game/ui/AudioDirector.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(AudioDirector);

}  // namespace Quarro
