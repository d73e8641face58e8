#pragma once

#include "engine/base/Vector2.h"
#include "game/Namespaces.h"

namespace Quarro {

// An event that happened at one place in the level.
class ISpatialEvent {
public:
    explicit ISpatialEvent(Vector2 position) : Position(position) {}
    virtual ~ISpatialEvent() = default;

    const Vector2 Position;
};

}  // namespace Quarro
