#pragma once

#include "game/content/items/PlaceableItem.h"

namespace Quarro {

// A purely visual object in a level.
struct DecorationItem : PlaceableItem {};

}  // namespace Quarro
