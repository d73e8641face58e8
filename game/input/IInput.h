#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Property.h"
#include "game/app/values/DirectionEnum.h"
#include "game/input/InputCommand.h"
#include "game/input/SystemInputEnum.h"

namespace Quarro {

// The player's input, merged from all devices.
class IInput {
public:
    virtual ~IInput() = default;
    virtual ReadOnlyProperty<DirectionEnum> Direction() const = 0;
    // How far each axis is pushed, from -1 to 1. Keys and buttons push it all the way.
    virtual ReadOnlyProperty<Vector2> Raw() const = 0;
    // The pending command. If none is pending: null, an `EmptyInputCommand`, or a command already processed.
    virtual ReadOnlyProperty<Held<InputCommand>> Command() const = 0;
    virtual Stream<SystemInputEnum> SystemInput() const = 0;
};

}  // namespace Quarro
