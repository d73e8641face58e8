#pragma once

#include "game/app/values/DirectionEnum.h"

namespace Quarro {

struct DigParameters {
    // The direction in which the digger moves: left, right or down.
    DirectionEnum Direction = DirectionEnum::None;
    // Seconds until the tile starts to break.
    float Delay = 0;
    // Seconds that the digger then takes. The tile is gone after three quarters of them.
    float Duration = 0;
};

}  // namespace Quarro
