/*
 * Registers the list of worlds as an asset type.
 */
#include "game/content/items/WorldsDatabase.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(WorldsDatabase, "Databases/WorldsDatabase");

}  // namespace Quarro
