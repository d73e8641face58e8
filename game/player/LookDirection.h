/*
 * Names the two sides a figure can face.
 */
#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

NAMED_ENUM(LookDirection, Left = 0, Right = 1)

}  // namespace Quarro
