#pragma once

#include "game/app/values/DirectionEnum.h"

namespace Quarro {

// How a tile is dug.
struct DigParameters {
    // The way the digger goes: left, right or down.
    DirectionEnum Direction = DirectionEnum::None;
    // Seconds until the tile starts to go, and until it is gone.
    float Delay = 0;
    float Duration = 0;
};

}  // namespace Quarro
