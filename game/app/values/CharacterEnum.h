#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The characters who speak in the story.
NAMED_ENUM(CharacterEnum, Pelko = 0, Aldwen = 1, Brinna = 2)

NAMED_ENUM(CharacterEmotionEnum, Normal = 0, Happy = 1, Sad = 2, Wonder = 3)

// The side of the screen where a character's speech or letter appears.
NAMED_ENUM(DisplayTypeEnum, Left = 0, Right = 1)

}  // namespace Quarro
