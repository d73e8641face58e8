#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The on-screen buttons, as flags. The directions have the same values as in `DirectionEnum`.
NAMED_ENUM(ButtonsEnum, None = 0, Left = 1, Right = 2, Down = 4, Up = 8, Jump = 16, Action = 32, Jetpack = 64,
           All = 127)

constexpr ButtonsEnum operator|(ButtonsEnum a, ButtonsEnum b) {
    return static_cast<ButtonsEnum>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr bool Contains(ButtonsEnum buttons, ButtonsEnum part) {
    return (static_cast<int>(buttons) & static_cast<int>(part)) == static_cast<int>(part);
}

}  // namespace Quarro
