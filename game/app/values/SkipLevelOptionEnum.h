#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What skipping a level costs.
NAMED_ENUM(SkipLevelOptionEnum, NoSkip = 0, SkipForAds = 1, SkipForCurrency = 2)

}  // namespace Quarro
