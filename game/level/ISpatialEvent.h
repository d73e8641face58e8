#pragma once

#include "engine/base/Vector2.h"
#include "game/Namespaces.h"

namespace Quarro {

// An event with a position in the level.
class ISpatialEvent {
public:
    explicit ISpatialEvent(Vector2 position) : Position(position) {}
    virtual ~ISpatialEvent() = default;

    const Vector2 Position;
};

}  // namespace Quarro
