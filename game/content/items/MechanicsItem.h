#pragma once

#include "game/content/items/PlaceableItem.h"

namespace Quarro {

// The behaviour of one kind of object that does something in levels, such as a door or an enemy. Each kind
// has its own subclass. Levels refer to the item by its id.
struct MechanicsItem : IdentifiableScriptable {};

// How such an object looks in one world. Loading the world gives it the id of its `MechanicsItem`.
struct MechanicsVisualItem : PlaceableItem {};

}  // namespace Quarro
