#pragma once

#include "game/content/items/IdentifiableDatabaseSingleton.h"
#include "game/content/items/StageItem.h"

namespace Quarro {

// All stages, in the order in which they are played.
class StagesDatabase : public Core::Databases::IdentifiableDatabaseSingleton<StagesDatabase, StageItem> {};

}  // namespace Quarro
