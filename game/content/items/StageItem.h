#pragma once

#include "game/content/items/IdentifiableScriptable.h"

namespace Quarro {

// A stage of the game: what lies on one world map. An asset. So far it has only what all content has.
struct StageItem : IdentifiableScriptable {};

}  // namespace Quarro
