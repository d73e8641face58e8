#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector2.h"

namespace Engine {

NAMED_ENUM(FingerPhase, Began, Moved, Stationary, Ended, Cancelled)

// A finger on the screen, or the mouse with its left button down. It never begins and ends (or is cancelled)
// in the same frame or, within fixed steps, in the same step.
struct FingerTouch {
    // The lowest free number, from 0.
    int Finger = 0;
    FingerPhase Phase = FingerPhase::Began;
    // In pixels from the lower left corner.
    Vector2 Position;
    float Pressure = 1;
};

}  // namespace Engine
