#pragma once

#include "game/app/values/DirectionEnum.h"

namespace Quarro {

// A button, key or arrow for a way has been pressed, or a stick flicked there, however short.
struct DirectionPress {
    DirectionEnum Way = DirectionEnum::None;
    // It wasn't meant: the thumb has slid on.
    bool IsTakenBack = false;
};

}  // namespace Quarro
