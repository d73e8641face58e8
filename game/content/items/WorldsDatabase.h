#pragma once

#include "game/app/databases/IdentifiableDatabaseSingleton.h"
#include "game/content/items/WorldItem.h"

namespace Quarro {

// All worlds, in the order in which they are reached.
class WorldsDatabase : public Core::Databases::IdentifiableDatabaseSingleton<WorldsDatabase, WorldItem> {};

}  // namespace Quarro
