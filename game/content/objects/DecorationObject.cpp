#include "game/content/objects/DecorationObject.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(DecorationObject);

}  // namespace Quarro
