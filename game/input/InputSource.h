#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "game/input/DirectionPress.h"
#include "game/input/InputCommand.h"
#include "game/input/SystemInputEnum.h"

namespace Quarro {

// What one device, or one set of controls on the screen, tells the game. Its owner writes here and binds it
// with `InputModel::BindSource`.
class InputSource {
public:
    Property<DirectionEnum> Direction{DirectionEnum::None};
    Property<Vector2> Raw;
    Property<Held<InputCommand>> Command{EmptyInputCommand::Cached()};
    Subject<SystemInputEnum> SystemInput;
    // Beside `Direction`, for what must not miss the shortest tap.
    Subject<DirectionPress> Presses;
};

}  // namespace Quarro
