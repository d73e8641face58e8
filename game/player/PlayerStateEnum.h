#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What Pelko is doing. `None`: he doesn't exist yet, or something else controls him, such as a cutscene. The
// order matters: `PlayerModel::VisibleToCamera` is true for the states between `None` and `Dead`.
NAMED_ENUM(PlayerStateEnum, None = 0, Idle = 1, Running = 2, Jumping = 3, SideJumping = 4, Falling = 5,
           Dig = 6, Jetpack = 7, PulledUp = 8, PulledDown = 9, Respawn = 98, WoundedFall = 99, Dead = 100,
           Destroyed = 101)

// Whether this state allows on-screen controls. `None` does: cutscenes decide for themselves, through
// `IControlBlocker`.
constexpr bool IsControllable(PlayerStateEnum state) {
    return state != PlayerStateEnum::PulledUp && state != PlayerStateEnum::PulledDown &&
           state != PlayerStateEnum::Respawn && state != PlayerStateEnum::Dead &&
           state != PlayerStateEnum::Destroyed;
}

}  // namespace Quarro
