#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class SceneDimensionsModel;

// Tiles the sprite on its object across the level, once per cell, to show where the cells are.
class CellGrid : public ComponentOf<CellGrid> {
public:
    void Construct(SceneDimensionsModel& dimensions);
};

}  // namespace Quarro
