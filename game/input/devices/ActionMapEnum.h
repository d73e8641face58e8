#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"
#include "game/input/SystemInputEnum.h"

namespace Quarro {

// The actions that keys, buttons and sticks trigger, whichever device they are on.
NAMED_ENUM(ActionMapEnum, MoveX = 0, MoveY = 1, Jump = 2, Action = 3, Ok = 8, Cancel = 9, ActionL1 = 10,
           ActionR1 = 11, Escape = 12, NavigationLeft = 13, NavigationRight = 14, NavigationUp = 15,
           NavigationDown = 16, SecondaryJump = 17, Num0 = 20, Num1 = 21, Num2 = 22, Num3 = 23, Num4 = 24,
           Num5 = 25, Num6 = 26, Num7 = 27, Num8 = 28, Num9 = 29, NavigationY = 30, NavigationX = 31,
           ActionL2 = 32, ActionR2 = 33, RichAction = 34)
// The size of an array indexed by action. Not all values below it are used.
constexpr int ActionArraySize = 35;

// Whether this input can come from a button, rather than from the system.
constexpr bool IsMappableInput(SystemInputEnum input) {
    return input != SystemInputEnum::MinimizeApp && input != SystemInputEnum::MaximizeApp;
}

// Each returns the value of the other enum that has the same name. Throws `std::out_of_range` if there is
// none.
ActionMapEnum InputToAction(SystemInputEnum input);
SystemInputEnum ActionToInput(ActionMapEnum action);

}  // namespace Quarro
