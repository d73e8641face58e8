#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What Pelko does. None: he is not his own master, as in a cutscene. From `Respawn` on nobody looks after
// him.
NAMED_ENUM(PlayerStateEnum, None = 0, Idle = 1, Running = 2, Jumping = 3, SideJumping = 4, Falling = 5,
           Dig = 6, Jetpack = 7, PulledUp = 8, PulledDown = 9, Respawn = 98, WoundedFall = 99, Dead = 100,
           Destroyed = 101)

// Whether the player could steer him now, so that it is worth showing how.
constexpr bool IsControllable(PlayerStateEnum state) {
    return state != PlayerStateEnum::PulledUp && state != PlayerStateEnum::PulledDown &&
           state != PlayerStateEnum::Respawn && state != PlayerStateEnum::Dead &&
           state != PlayerStateEnum::Destroyed;
}

}  // namespace Quarro
