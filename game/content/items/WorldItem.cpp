#include "game/content/items/WorldItem.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(WorldItem, "worlds");

}  // namespace Quarro
