#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// Which control the player is shown. `HowToHold` asks him to put both thumbs on the screen.
NAMED_ENUM(ControlHintEnum, None, Run, Jump, Dig, HowToHold, Interaction)

}  // namespace Quarro
