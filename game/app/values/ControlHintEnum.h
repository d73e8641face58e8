#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The control that a hint explains. `HowToHold` asks the player to put both thumbs on the screen.
NAMED_ENUM(ControlHintEnum, None, Run, Jump, Dig, HowToHold, Interaction)

}  // namespace Quarro
