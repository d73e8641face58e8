#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What a cutscene within a level can occupy, to keep other cutscenes from using it at the same time.
NAMED_ENUM(CutsceneTargetEnum, Player = 0, World = 1, Camera = 2, UI = 3)

// What a new cutscene does if others occupy what it needs: wait until they release it, or begin at once
// without stopping them.
NAMED_ENUM(TargetConflictResolutionModeEnum, Wait = 0, Interrupt = 1)

}  // namespace Quarro
