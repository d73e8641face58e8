#include "game/content/items/StagesDatabase.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(StagesDatabase, "Databases/StagesDatabase");

}  // namespace Quarro
