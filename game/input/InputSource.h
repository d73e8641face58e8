#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "game/input/DirectionPress.h"
#include "game/input/InputCommand.h"
#include "game/input/SystemInputEnum.h"

namespace Quarro {

// One origin of input, such as the connected devices or a set of on-screen controls. Its owner writes to it
// and binds it with `InputModel::BindSource`.
class InputSource {
public:
    Property<DirectionEnum> Direction{DirectionEnum::None};
    Property<Vector2> Raw;
    Property<Held<InputCommand>> Command{EmptyInputCommand::Cached()};
    Subject<SystemInputEnum> SystemInput;
    // Every press of a direction, even one too short to be noticed in `Direction`.
    Subject<DirectionPress> Presses;
};

}  // namespace Quarro
