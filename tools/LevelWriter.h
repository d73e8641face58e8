#pragma once

#include "game/content/records/LevelData.h"

#include <string>

namespace Quarro::Drawings {

// The drawing that gives this record, as `ReadLevel` reads it. Throws if there is none.
std::string WriteLevel(const LevelData& level);

}  // namespace Quarro::Drawings
