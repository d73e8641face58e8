#pragma once

#include "engine/scene/Ref.h"
#include "game/Namespaces.h"

namespace Quarro {

class MapBuilderModel;
class MapLevelObject;
class ProgressModel;

// The one that the player has played or reached last. None before there is any.
Ref<MapLevelObject> FindLatestLevel(const MapBuilderModel& builder, const ProgressModel& progress);

}  // namespace Quarro
