#pragma once

#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

// Whether the player may move the view himself.
class CamerasDragModel {
public:
    Property<bool> IsDraggable{true};
};

}  // namespace Quarro
