#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The colour of the fog that covers a level below ground, except around lights. `Artifact` is for levels that
// contain a piece of the stage's artifact. Values with "AB" are for A/B tests.
NAMED_ENUM(FogTypeEnum, Default = 0, Artifact = 1, AB_Default = 100, AB_FogBlack = 101, AB_FogDisabled = 102)

}  // namespace Quarro
