#pragma once

#include "game/content/items/PlaceableItem.h"

namespace Quarro {

// How a mechanic behaves. Each kind has its own subclass. Levels refer to the item by its id.
struct MechanicsItem : IdentifiableScriptable {};

// How a mechanic looks in one world. It has the id of its mechanics item.
struct MechanicsVisualItem : PlaceableItem {};

}  // namespace Quarro
