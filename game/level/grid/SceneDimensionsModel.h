#pragma once

#include "engine/base/Rect.h"
#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

// How large the present level or map is.
class SceneDimensionsModel {
public:
    // In cells, from its lower left one. Empty until something is built.
    Property<Rect> Dimensions;
};

}  // namespace Quarro
