#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The kind of fog that covers the underground parts of a level, except around lights. `Artifact` has its own
// colour, for levels that contain a piece of the stage's artifact. Values with "AB" are for A/B tests.
NAMED_ENUM(FogTypeEnum, Default = 0, Artifact = 1, AB_Default = 100, AB_FogBlack = 101, AB_FogDisabled = 102)

}  // namespace Quarro
