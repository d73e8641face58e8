#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What happens to an object that can be heard.
NAMED_ENUM(AudioEventEnum, None = 0, Custom1 = 600)

}  // namespace Quarro
