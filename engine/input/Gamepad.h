#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector2.h"
#include "engine/input/ButtonStates.h"

#include <array>
#include <string>

namespace Engine {

// A, B, X and Y are the lower, right, left and upper button, whatever is printed on them. The triggers count
// as buttons too, from halfway down.
NAMED_ENUM(GamepadButton, A, B, X, Y, Back, Guide, Start, LeftStick, RightStick, LeftShoulder, RightShoulder,
           DPadUp, DPadDown, DPadLeft, DPadRight, LeftTrigger, RightTrigger)
constexpr int GamepadButtonCount = 17;

// Sticks go from -1 to 1, right and up being positive; triggers from 0 to 1.
NAMED_ENUM(GamepadAxis, LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger)
constexpr int GamepadAxisCount = 6;

struct Gamepad {
    // Never reused, not even when the same gamepad is connected again.
    int Id = 0;
    std::string Name;
    // 32 hexadecimal digits.
    std::string ModelGuid;
    ButtonStates<GamepadButton, GamepadButtonCount> Buttons;
    std::array<float, GamepadAxisCount> Axes{};

    float Axis(GamepadAxis axis) const { return Axes[static_cast<int>(axis)]; }
    Vector2 LeftStick() const { return {Axes[0], Axes[1]}; }
    Vector2 RightStick() const { return {Axes[2], Axes[3]}; }

    // Motor 0 is the heavy one, motor 1 the light one.
    struct Motor {
        float Level = 0;
        float SecondsLeft = 0;
    };
    std::array<Motor, 2> Motors;
};

}  // namespace Engine
