#pragma once

#include "game/content/items/IdentifiableScriptable.h"

namespace Quarro {

// How a level looks, and what can stand in it. An asset. So far it has only what all content has.
struct WorldItem : IdentifiableScriptable {};

}  // namespace Quarro
