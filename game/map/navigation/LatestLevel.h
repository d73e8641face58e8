#pragma once

#include "engine/scene/Ref.h"
#include "game/Namespaces.h"

namespace Quarro {

class MapBuilderModel;
class MapLevelObject;
class ProgressModel;

// Returns the level that the player has played or reached last; null if there is none yet.
Ref<MapLevelObject> FindLatestLevel(const MapBuilderModel& builder, const ProgressModel& progress);

}  // namespace Quarro
