#pragma once

#include "engine/base/Rect.h"
#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

// The size of the current level or map.
class SceneDimensionsModel {
public:
    // In cells. X and Y are those of the lower left cell. Empty until something is built.
    Property<Rect> Dimensions;
};

}  // namespace Quarro
