#pragma once

#include "game/app/values/DirectionEnum.h"

namespace Quarro {

// How a tile is dug.
struct DigParameters {
    // The side from which the paws come.
    DirectionEnum Direction = DirectionEnum::None;
    // Seconds until the tile begins to go, and until it is gone.
    float Delay = 0;
    float Duration = 0;
};

}  // namespace Quarro
