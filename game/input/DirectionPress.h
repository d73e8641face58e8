#pragma once

#include "game/app/values/DirectionEnum.h"

namespace Quarro {

// A press of a direction, however short: by key, button or on-screen arrow, or by flicking a stick.
struct DirectionPress {
    DirectionEnum Direction = DirectionEnum::None;
    // True to cancel the previous press of this direction: the thumb slid on to another arrow, so the press
    // wasn't meant.
    bool IsCancelled = false;
};

}  // namespace Quarro
