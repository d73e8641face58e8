#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector2.h"

namespace Engine {

NAMED_ENUM(FingerPhase, Began, Moved, Stationary, Ended, Cancelled)

// A finger on the screen, or the mouse while its left button is down. Even the shortest tap is seen in two
// frames: as `Began` in the first, and as `Ended` or `Cancelled` in the second. Within fixed steps, it is
// seen in two steps.
struct FingerTouch {
    // Identifies the finger while it is down: the lowest number that was free, from 0.
    int FingerIndex = 0;
    FingerPhase Phase = FingerPhase::Began;
    // In pixels from the lower left corner.
    Vector2 Position;
    float Pressure = 1;
};

}  // namespace Engine
