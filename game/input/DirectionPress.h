#pragma once

#include "game/app/values/DirectionEnum.h"

namespace Quarro {

// A press of a direction, however short: by key, button or on-screen arrow, or by flicking a stick.
struct DirectionPress {
    DirectionEnum Direction = DirectionEnum::None;
    // True if this takes back the previous press of the direction: the thumb has slid on to another arrow.
    bool IsCancellation = false;
};

}  // namespace Quarro
