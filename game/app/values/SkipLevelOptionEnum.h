#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// How the player can skip a level, if at all.
NAMED_ENUM(SkipLevelOptionEnum, NoSkip = 0, SkipForAds = 1, SkipForCurrency = 2)

}  // namespace Quarro
