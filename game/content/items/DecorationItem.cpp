/*
 * Registers decorations as an asset type, which adds no fields to those of `PlaceableItem`.
 */
#include "game/content/items/DecorationItem.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(DecorationItem, "items/decorations");

}  // namespace Quarro
