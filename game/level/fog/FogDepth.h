#pragma once

#include "game/level/ground/GroundMap.h"

#include <vector>

namespace Quarro {

// Returns how thick the fog is in each cell of a level and its ring, row by row from the top, from 0 to 255.
// Under an open sky it is day, and gets darker with depth; closed levels are dark all over.
std::vector<std::uint8_t> MakeFogDepth(const GroundMap& ground);

}  // namespace Quarro
