#pragma once

#include "game/content/items/PlaceableItem.h"

namespace Quarro {

// A kind of object that does something in levels, such as a door or an enemy. Levels refer to it by its id.
// Subclasses can add settings.
struct MechanicsItem : IdentifiableScriptable {};

// How the objects of a `MechanicsItem` look in one world. When that world is loaded, this item gets the id of
// the `MechanicsItem`.
struct MechanicsVisualItem : PlaceableItem {};

}  // namespace Quarro
