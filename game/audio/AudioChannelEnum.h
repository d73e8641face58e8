#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// Kinds of sounds that are mixed, muted and faded together.
NAMED_ENUM(AudioChannelEnum, Default = 0, Music = 1, Ambient = 2, Character = 3, Mechanics = 4, UI = 5)

}  // namespace Quarro
