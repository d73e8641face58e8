#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What Pelko's thought bubble shows: a character, or something that he could do now.
NAMED_ENUM(CharacterThoughtsEnum, None = 0, Aldwen = 1, Wenna = 2, Switch = 100, Fire = 101)

}  // namespace Quarro
