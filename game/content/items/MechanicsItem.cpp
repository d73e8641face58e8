/*
 * Registers what an object does and how it looks as two separate asset types, each with its own
 * folder.
 */
#include "game/content/items/MechanicsItem.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(MechanicsItem, "items/mechanics");
REGISTER_ASSET(MechanicsVisualItem, "items/visuals");

}  // namespace Quarro
