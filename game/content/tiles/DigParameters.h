#pragma once

#include "game/app/values/DirectionEnum.h"

namespace Quarro {

// How a tile is dug.
struct DigParameters {
    // The direction in which the digger moves: left, right or down.
    DirectionEnum Direction = DirectionEnum::None;
    // Seconds until the tile starts to break.
    float Delay = 0;
    // Seconds that the digger then needs. The tile is gone a little earlier.
    float Duration = 0;
};

}  // namespace Quarro
