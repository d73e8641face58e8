/*
 * Numbers the kinds of controllers and sorts them into families by comparing those numbers. A new
 * controller therefore needs a number within its family's range, or the checks below put it in the
 * wrong one. `None` belongs to no family.
 */
#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// Keyboards are 1 to 9, gamepads 10 to 49, TV remotes 50 and above.
NAMED_ENUM(ControllerTypeEnum, None = 0, PcKeyboard = 1, MacKeyboard = 2, UnknownGamepad = 10,
           DualShock123 = 11, DualShock4 = 12, XBox360 = 13, XBoxOne = 14, SteamController = 15,
           NintendoSwitch = 20, UnknownTvRemote = 50, AppleTvRemote = 51, AndroidTvRemote = 52,
           SberboxRemote = 53)

constexpr bool IsKeyboard(ControllerTypeEnum type) {
    return type > ControllerTypeEnum::None && type < ControllerTypeEnum::UnknownGamepad;
}
constexpr bool IsGamepad(ControllerTypeEnum type) {
    return type >= ControllerTypeEnum::UnknownGamepad && type < ControllerTypeEnum::UnknownTvRemote;
}
// There is no upper end, so a family added above the remotes would need one here.
constexpr bool IsTvRemote(ControllerTypeEnum type) { return type >= ControllerTypeEnum::UnknownTvRemote; }

}  // namespace Quarro
