#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector2.h"

namespace Engine {

NAMED_ENUM(FingerPhase, Began, Moved, Stationary, Ended, Cancelled)

// A finger on the screen, or the mouse with its left button down. Each one begins, and ends or is cancelled,
// in a frame of its own; within fixed steps, in a step of its own.
struct FingerTouch {
    // From 0, the lowest that is free.
    int Finger = 0;
    FingerPhase Phase = FingerPhase::Began;
    // In pixels from the lower left corner.
    Vector2 Position;
    float Pressure = 1;
};

}  // namespace Engine
