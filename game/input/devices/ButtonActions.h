#pragma once

#include "engine/input/Gamepad.h"
#include "engine/input/Key.h"
#include "game/app/values/ControllerTypeEnum.h"
#include "game/input/devices/ActionMapEnum.h"

#include <span>

namespace Quarro {

// Groups of controls that are switched on and off as windows open and close.
NAMED_ENUM(InputControlMapEnum, InGame, Ui, Map)

// Returns the group's bit in `Control::Groups`. A control can belong to several groups.
constexpr unsigned GroupOf(InputControlMapEnum map) { return 1u << static_cast<int>(map); }
// The bit of a group that is never switched off.
constexpr unsigned AlwaysOnGroup = 1u << 3;

// What a key or button does. If several have the same action, hints show the one listed first.
template <class Button>
struct Control {
    Button Input;
    unsigned Groups;
    ActionMapEnum Action;
    // The direction in which the button pushes an axis, -1 or 1. 0 if the action isn't an axis.
    int AxisSign = 0;
};

std::span<const Control<Key>> KeyboardControls();
// Returns the buttons of a remote control if `type` is one, otherwise those of a gamepad.
std::span<const Control<GamepadButton>> ControlsOf(ControllerTypeEnum type);

}  // namespace Quarro
