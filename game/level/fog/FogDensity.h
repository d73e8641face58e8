#pragma once

#include "game/level/ground/GroundMap.h"

#include <vector>

namespace Quarro {

// Returns how thick the fog is, from 0 to 255, in each cell of a level and of the border around it, row by
// row from the top. In a level with a sky, the fog begins at the lawn and thickens with depth. In other
// levels, it is thickest everywhere.
std::vector<std::uint8_t> MakeFogDensity(const GroundMap& ground);

}  // namespace Quarro
