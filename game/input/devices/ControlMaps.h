#pragma once

#include "engine/input/Gamepad.h"
#include "engine/input/Key.h"
#include "game/app/values/ControllerTypeEnum.h"
#include "game/input/devices/ActionMapEnum.h"

#include <span>

namespace Quarro {

// Groups of controls that are switched on and off as windows come and go.
NAMED_ENUM(InputControlMapEnum, InGame, Ui, Map)

// A control is a part of several at once: a bit each.
constexpr unsigned GroupOf(InputControlMapEnum map) { return 1u << static_cast<int>(map); }
// Those that are never switched off.
constexpr unsigned AlwaysOn = 1u << 3;

// What a key or button does. Of two that mean the same, hints speak of the first.
template <class Button>
struct Control {
    Button On;
    unsigned Groups;
    ActionMapEnum Does;
    // Which way it pushes, where the action is an axis.
    int Way = 0;
};

std::span<const Control<Key>> KeyboardControls();
// Remote controls have few buttons, so theirs do more.
std::span<const Control<GamepadButton>> ControlsOf(ControllerTypeEnum type);

}  // namespace Quarro
