#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The kind of fog over undug ground. Values with "AB" are for A/B tests.
NAMED_ENUM(FogTypeEnum, Default = 0, Artifact = 1, AB_Default = 100, AB_FogBlack = 101, AB_FogDisabled = 102)

}  // namespace Quarro
