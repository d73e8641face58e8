#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What a button means in menus, whichever device it is on.
NAMED_ENUM(SystemInputEnum, Escape = 0, Ok = 1, Cancel = 2, ActionL1 = 3, ActionR1 = 4, NavigationLeft = 5,
           NavigationRight = 6, NavigationUp = 7, NavigationDown = 8, ActionL2 = 9, ActionR2 = 10,
           // A remote control's button. Makes Pelko use what is in reach. If there is nothing, counts as
           // `ActionL1`.
           RichAction = 11, Num0 = 100, Num1 = 101, Num2 = 102, Num3 = 103, Num4 = 104, Num5 = 105,
           Num6 = 106, Num7 = 107, Num8 = 108, Num9 = 109,
           // Sent when the app loses focus, and when it regains it.
           MinimizeApp = 1000, MaximizeApp = 1001)

constexpr bool IsBack(SystemInputEnum input) {
    return input == SystemInputEnum::Escape || input == SystemInputEnum::Cancel;
}

// Returns the digit that `input` stands for, or -1 if it isn't a digit.
constexpr int GetNumber(SystemInputEnum input) {
    bool isNumber = input >= SystemInputEnum::Num0 && input <= SystemInputEnum::Num9;
    return isNumber ? static_cast<int>(input) - static_cast<int>(SystemInputEnum::Num0) : -1;
}

}  // namespace Quarro
