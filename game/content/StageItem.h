#pragma once

#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// A stage of the game: what lies on one world map. An asset. So far only its id, by which saved data know it.
class StageItem {
public:
    static void Describe(Description<StageItem>& fields);

    std::string ResourceId;
};

}  // namespace Quarro
