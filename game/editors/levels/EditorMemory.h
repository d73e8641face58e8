#pragma once

#include "game/content/records/LevelData.h"
#include "game/level/tiles/TileTypeEnum.h"

#include <vector>

namespace Quarro {

// What a maker finds again when he comes back from trying his level. One for the whole game.
struct EditorMemory {
    // Where he looked, and how much he saw; 0 if he has chosen nothing yet.
    Vector2 ViewCenter;
    float ViewSize = 0;
    TileTypeEnum Tile = TileTypeEnum::Empty;
    // How the level was before each of his last steps.
    std::vector<std::shared_ptr<const LevelData>> Past;
};

}  // namespace Quarro
