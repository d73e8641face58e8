#pragma once

#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// A stage's world map as it was built. So far only its names; tiles and objects come with the map.
struct MapData {
    std::string StageId;
    // Names the slot that keeps the player's progress on it.
    std::string ProgressId;
};

}  // namespace Quarro
