#pragma once

#include "game/input/SystemInputEnum.h"

#include <vector>

namespace Quarro {

// What a hint can show: no button, one button, or two at once, such as up and down. Single buttons must have
// the same values as in `SystemInputEnum`.
NAMED_ENUM(ExtendedSystemInputEnum, None = -1, Escape = 0, Ok = 1, Cancel = 2, ActionL1 = 3, ActionR1 = 4,
           NavigationLeft = 5, NavigationRight = 6, NavigationUp = 7, NavigationDown = 8, ActionL2 = 9,
           ActionR2 = 10, RichAction = 11, Num0 = 100, Num1 = 101, Num2 = 102, Num3 = 103, Num4 = 104,
           Num5 = 105, Num6 = 106, Num7 = 107, Num8 = 108, Num9 = 109, NavigationVertical = 200,
           NavigationHorizontal = 201, MinimizeApp = 1000, MaximizeApp = 1001)

inline std::vector<SystemInputEnum> ToSystemInputArray(ExtendedSystemInputEnum input) {
    using enum SystemInputEnum;
    if (input == ExtendedSystemInputEnum::None) return {};
    if (input == ExtendedSystemInputEnum::NavigationVertical) return {NavigationUp, NavigationDown};
    if (input == ExtendedSystemInputEnum::NavigationHorizontal) return {NavigationLeft, NavigationRight};
    return {static_cast<SystemInputEnum>(input)};
}

}  // namespace Quarro
