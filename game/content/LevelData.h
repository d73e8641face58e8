#pragma once

#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// A level as it was built. So far only its name; the rest comes with the levels.
struct LevelData {
    std::string Id;
};

}  // namespace Quarro
