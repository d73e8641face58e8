#pragma once

#include "game/content/records/LevelData.h"

#include <string>

namespace Quarro::Drawings {

// Returns the drawing that `ReadLevel` reads back as exactly this level. Throws if no drawing can express it.
std::string WriteLevel(const LevelData& level);

}  // namespace Quarro::Drawings
