/*
 * Registers the database of boosts as an asset under a fixed name.
 */
#include "game/content/items/boosts/BoostsDatabase.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(BoostsDatabase, "Databases/BoostsDatabase");

}  // namespace Quarro
