#pragma once

#include "engine/base/Rect.h"
#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

// The area that the current level or map covers.
class SceneDimensionsModel {
public:
    // In cells. X and Y are those of the lower left cell. On a map, this is the part that is visible so far,
    // with a margin of one cell. Empty until something is built.
    Property<Rect> Dimensions;
};

}  // namespace Quarro
