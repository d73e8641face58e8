#include "game/map/scene/MapReminder.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(MapReminder);

}  // namespace Quarro
