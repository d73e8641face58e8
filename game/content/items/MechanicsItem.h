#pragma once

#include "game/content/items/PlaceableItem.h"

namespace Quarro {

// The behaviour of one kind of object that does something in levels, such as a door or an enemy. Kinds with
// settings have subclasses. Levels refer to the item by its id.
struct MechanicsItem : IdentifiableScriptable {};

// How the objects of a `MechanicsItem` look in one world. Loading that world gives both items the same id.
struct MechanicsVisualItem : PlaceableItem {};

}  // namespace Quarro
