#pragma once

#include "game/app/values/DirectionEnum.h"

namespace Quarro {

// A press of a direction, however short: by key, button or on-screen arrow, or by flicking a stick.
struct DirectionPress {
    DirectionEnum Direction = DirectionEnum::None;
    // True to take back the last press of this direction: the thumb slid on, so it wasn't meant.
    bool IsTakenBack = false;
};

}  // namespace Quarro
