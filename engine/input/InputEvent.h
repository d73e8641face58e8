#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector2.h"

#include <cstdint>
#include <string_view>

namespace Engine {

NAMED_ENUM(InputKind, PressFinger, MoveFinger, LiftFinger, CancelFinger, MoveMouse, LeaveMouse, MouseButton,
           TurnWheel, Key, Type, Compose, AddGamepad, RemoveGamepad, GamepadButton, GamepadAxis, ReleaseAll)

// One event from an input device. `InputState` has a method to send each kind.
struct InputEvent {
    InputKind Kind = InputKind::ReleaseAll;
    // The id of the finger or gamepad.
    std::int64_t DeviceId = 0;
    // The key, button or axis, as the number of its enum value.
    int Code = 0;
    // For a finger or the mouse, its position in pixels from the lower left corner; for the wheel, the
    // notches turned.
    Vector2 PositionOrNotches;
    // How far an axis is moved, or how hard a finger presses; 1 for a key or button that is down.
    float Value = 0;
    // `Text` is the text typed or being composed, or a new gamepad's name; `Model` is that gamepad's GUID.
    // Both are only valid while the event is being handled.
    std::string_view Text;
    std::string_view Model;
};

}  // namespace Engine
