#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// Which control the player is shown. `HowToHold` is for two thumbs on the screen.
NAMED_ENUM(ControlHintEnum, None, Run, Jump, Dig, HowToHold, Interaction)

}  // namespace Quarro
