#pragma once

#include "game/content/items/PlaceableItem.h"

namespace Quarro {

// A kind of object that does something in levels, such as a door or an enemy. Levels refer to it by its id.
// Subclasses can add settings.
struct MechanicsItem : IdentifiableScriptable {};

// How the objects of a `MechanicsItem` look in one world. Loading that world gives both items the same id.
struct MechanicsVisualItem : PlaceableItem {};

}  // namespace Quarro
