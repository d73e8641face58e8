#pragma once

#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

// Whether the player can currently move the view by touch, stick or keys.
class CamerasDragModel {
public:
    Property<bool> IsDraggable{true};
};

}  // namespace Quarro
