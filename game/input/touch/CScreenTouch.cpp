/*
 * Turns a simulated click into a press, a release and a single click, in that order, so listeners
 * need no special case for it.
 */
#include "game/input/touch/CScreenTouch.h"

namespace Quarro {

void CScreenTouch::Initialize() {
    SimulateClick
        .Subscribe([this](Vector2 point) {
            PointerDown.Execute({TouchFingerEnum::Touch1, TouchPhaseEnum::PointerDown, point, 1});
            ScreenTouch up{TouchFingerEnum::Touch1, TouchPhaseEnum::PointerUp, point, 1};
            PointerUp.Execute(up);
            SingleClick.Execute(up);
        })
        .AddTo(UntilDisposed);
}

}  // namespace Quarro
