#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The on-screen controls in levels; `Keyboard` means none. Set by the remote variable `ScreenControlType`.
NAMED_ENUM(ControlTypeEnum, Gestures = 0, Buttons = 1, Keyboard = 2)

}  // namespace Quarro
