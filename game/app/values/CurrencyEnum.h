#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The game's currencies. Stars, artifact parts and time count as currencies too. `Time` is in seconds.
NAMED_ENUM(CurrencyEnum, None = -1, Energy = 0, Gold = 1, Crystal = 2, Key = 3, Metal = 4, Wood = 5, Rope = 6,
           Stage1_Star = 100, Stage2_Star = 101, Stage3_Star = 102, Stage1_Artifact = 120,
           Stage2_Artifact = 121, Stage3_Artifact = 122, Time = 200)

}  // namespace Quarro
