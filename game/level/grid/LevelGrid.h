#pragma once

#include "engine/flow/ObservableMap.h"
#include "game/content/tiles/TileState.h"

namespace Quarro {

// The current state of every cell.
using LevelGrid = ObservableMap<Vector2Int, TileState>;

}  // namespace Quarro
