#pragma once

#include "engine/input/Gamepad.h"
#include "engine/input/Key.h"
#include "game/app/values/ControllerTypeEnum.h"
#include "game/input/devices/ActionMapEnum.h"

#include <span>

namespace Quarro {

// Groups of controls that are switched on and off as windows come and go.
NAMED_ENUM(InputControlMapEnum, InGame, Ui, Map)

// A control can belong to several groups, so each group is a bit.
constexpr unsigned GroupOf(InputControlMapEnum map) { return 1u << static_cast<int>(map); }
// The group that is never switched off.
constexpr unsigned AlwaysOn = 1u << 3;

// What a key or button does. If two do the same, hints show the first.
template <class Button>
struct Control {
    Button On;
    unsigned Groups;
    ActionMapEnum Does;
    // If the action is an axis, which way it is pushed: -1 or 1.
    int AxisSign = 0;
};

std::span<const Control<Key>> KeyboardControls();
// Remote controls have few buttons, so theirs do more.
std::span<const Control<GamepadButton>> ControlsOf(ControllerTypeEnum type);

}  // namespace Quarro
