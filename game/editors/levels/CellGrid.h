#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class SceneDimensionsModel;

// Lets the sprite on its object cover the level, a cell a piece, so that one sees where the cells are.
class CellGrid : public ComponentOf<CellGrid> {
public:
    void Construct(SceneDimensionsModel& dimensions);
};

}  // namespace Quarro
