#pragma once

#include "game/app/values/DirectionEnum.h"

namespace Quarro {

// A press of a direction's button, key or arrow, or a flick of the stick that way, however short.
struct DirectionPress {
    DirectionEnum Direction = DirectionEnum::None;
    // The press wasn't meant: the thumb has slid on.
    bool IsTakenBack = false;
};

}  // namespace Quarro
