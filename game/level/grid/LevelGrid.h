#pragma once

#include "engine/flow/ObservableMap.h"
#include "game/content/tiles/TileState.h"

namespace Quarro {

// What every cell is made of now.
using LevelGrid = ObservableMap<Vector2Int, TileState>;

}  // namespace Quarro
