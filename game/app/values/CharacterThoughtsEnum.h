#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What Pelko's thought bubble shows: a character, or what he could do here.
NAMED_ENUM(CharacterThoughtsEnum, None = 0, Aldwen = 1, Wenna = 2, Switch = 100, Fire = 101)

}  // namespace Quarro
