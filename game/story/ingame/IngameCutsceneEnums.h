#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What a cutscene within a level holds while it plays.
NAMED_ENUM(CutsceneTargetEnum, Player = 0, World = 1, Camera = 2, UI = 3)

// What a cutscene does if others hold what it needs: wait for its turn, or begin anyway.
NAMED_ENUM(TargetConflictResolutionModeEnum, Wait = 0, Interrupt = 1)

}  // namespace Quarro
