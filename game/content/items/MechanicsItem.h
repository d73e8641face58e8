#pragma once

#include "game/content/items/PlaceableItem.h"

namespace Quarro {

// How a mechanic behaves: base of a class for each kind. Levels name it by its id.
struct MechanicsItem : IdentifiableScriptable {};

// How a mechanic looks in one world. It goes by the id of its mechanics item.
struct MechanicsVisualItem : PlaceableItem {};

}  // namespace Quarro
