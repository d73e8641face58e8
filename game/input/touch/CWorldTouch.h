#pragma once

#include "engine/flow/Command.h"
#include "game/app/RContract.h"
#include "game/input/touch/ScreenTouch.h"

namespace Quarro {

// Touches that don't begin on a window, in world coordinates, as seen by the world camera.
class CWorldTouch : public RContract<CWorldTouch> {
public:
    Subject<DragEvent> BlendedDrag;
    Subject<WorldTouch> Click;
    // Sent when a finger goes down, and when it is lifted or starts to drag. Receivers measure the time in
    // between to detect a long press.
    Command<WorldTouch> OnStartLongPress;
    Command<WorldTouch> OnStopLongPress;
};

}  // namespace Quarro
