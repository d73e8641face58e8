#pragma once

#include "game/content/items/PlaceableItem.h"

namespace Quarro {

// Something in a level that is only to be seen.
struct DecorationItem : PlaceableItem {};

}  // namespace Quarro
