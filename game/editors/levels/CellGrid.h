#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class SceneDimensionsModel;

// Shows where the level's cells are, by repeating the sprite on its object in each of them.
class CellGrid : public ComponentOf<CellGrid> {
public:
    void Construct(SceneDimensionsModel& dimensions);
};

}  // namespace Quarro
