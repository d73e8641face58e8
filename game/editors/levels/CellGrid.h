#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class SceneDimensionsModel;

// Draws a grid over the level: the `SpriteRenderer` on the same object repeats its sprite in every cell.
class CellGrid : public ComponentOf<CellGrid> {
public:
    void Construct(SceneDimensionsModel& dimensions);
};

}  // namespace Quarro
