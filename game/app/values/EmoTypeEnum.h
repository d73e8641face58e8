#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// Emotions that Pelko can show.
NAMED_ENUM(EmoTypeEnum, None = 0, Bark = 1, HappyJump = 2, Sniff = 3, Confused = 4)

}  // namespace Quarro
