#pragma once

#include "engine/flow/Command.h"
#include "game/app/RContract.h"
#include "game/input/touch/ScreenTouch.h"

namespace Quarro {

// Like `CScreenTouch`, but in world coordinates, as seen by the world camera.
class CWorldTouch : public RContract<CWorldTouch> {
public:
    Subject<DragEvent> BlendedDrag;
    Subject<WorldTouch> Click;
    // Sent as soon as a finger goes down: to detect a long press, measure the time until `OnStopLongPress`.
    Command<WorldTouch> OnStartLongPress;
    Command<WorldTouch> OnStopLongPress;
};

}  // namespace Quarro
