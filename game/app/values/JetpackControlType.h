#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The on-screen control for the jetpack.
NAMED_ENUM(JetpackControlType, Joystick = 0, Button = 1)

}  // namespace Quarro
