#pragma once

#include "game/app/values/DirectionEnum.h"

namespace Quarro {

// A press of a direction's button, key or arrow, or a flick of the stick that way, however short.
struct DirectionPress {
    DirectionEnum Direction = DirectionEnum::None;
    // Takes back a press in this direction: the thumb has slid on, so the press wasn't meant.
    bool IsTakenBack = false;
};

}  // namespace Quarro
