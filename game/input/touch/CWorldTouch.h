#pragma once

#include "engine/flow/Command.h"
#include "game/app/RContract.h"
#include "game/input/touch/ScreenTouch.h"

namespace Quarro {

// The same as `CScreenTouch` in places of the world, as its camera shows it.
class CWorldTouch : public RContract<CWorldTouch> {
public:
    Subject<DragEvent> BlendedDrag;
    Subject<WorldTouch> Click;
    // At once when a finger goes down: whoever wants a long press measures the time until the second one.
    Command<WorldTouch> OnStartLongPress;
    Command<WorldTouch> OnStopLongPress;
};

}  // namespace Quarro
