#include "game/content/items/StageItem.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(StageItem, "stages");

}  // namespace Quarro
