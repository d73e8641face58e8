#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Property.h"
#include "game/app/values/DirectionEnum.h"
#include "game/input/InputCommand.h"
#include "game/input/SystemInputEnum.h"

namespace Quarro {

// What the player wants, from all devices together.
class IInput {
public:
    virtual ~IInput() = default;
    virtual ReadOnlyProperty<DirectionEnum> Direction() const = 0;
    // As a stick: each axis from -1 to 1.
    virtual ReadOnlyProperty<Vector2> Raw() const = 0;
    // The latest one that still waits. It may be processed, or none at all.
    virtual ReadOnlyProperty<Held<InputCommand>> Command() const = 0;
    virtual Stream<SystemInputEnum> SystemInput() const = 0;
};

}  // namespace Quarro
