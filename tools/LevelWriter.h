#pragma once

#include "game/content/records/LevelData.h"

#include <string>

namespace Quarro::Drawings {

// Returns the drawing that `ReadLevel` turns into this record. Throws if there is none.
std::string WriteLevel(const LevelData& level);

}  // namespace Quarro::Drawings
