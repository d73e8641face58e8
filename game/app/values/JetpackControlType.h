#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What steers the jetpack on the screen.
NAMED_ENUM(JetpackControlType, Joystick = 0, Button = 1)

}  // namespace Quarro
