#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The sounds of windows and buttons.
NAMED_ENUM(AudioUiEventEnum, OpenWindow = 0, CloseWindow = 1, ButtonClick = 2, LevelSuccess = 3,
           LevelFailed = 4, InactiveClick = 5)

}  // namespace Quarro
