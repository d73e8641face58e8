#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector2.h"

#include <cstdint>
#include <string_view>

namespace Engine {

NAMED_ENUM(InputKind, PressFinger, MoveFinger, LiftFinger, CancelFinger, MoveMouse, LeaveMouse, MouseButton,
           TurnWheel, Key, Type, Compose, AddGamepad, RemoveGamepad, GamepadButton, GamepadAxis, ReleaseAll)

// One thing that a device reports. `InputState` has a method for each kind.
struct InputEvent {
    InputKind Kind = InputKind::ReleaseAll;
    // The finger or the gamepad.
    std::int64_t Device = 0;
    // The key, button or axis.
    int Code = 0;
    // In pixels from the lower left corner; for the wheel, in notches.
    Vector2 Place;
    // How far an axis is moved, or how hard a finger presses; 1 for a button that is down.
    float Value = 0;
    // What was typed, or a gamepad's name and model. Only valid while the event is being handled.
    std::string_view Text;
    std::string_view Model;
};

}  // namespace Engine
