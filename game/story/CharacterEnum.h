#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// Who speaks in the story.
NAMED_ENUM(CharacterEnum, Pelko = 0, Aldwen = 1, Brinna = 2)

}  // namespace Quarro
