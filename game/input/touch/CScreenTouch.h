#pragma once

#include "engine/flow/Command.h"
#include "game/app/RContract.h"
#include "game/input/touch/ScreenTouch.h"

namespace Quarro {

// Touches that don't begin on a window. The mouse counts as a finger. One instance for the whole game.
class CScreenTouch : public RContract<CScreenTouch> {
public:
    // Counts all touches, even those on windows.
    Property<int> TouchCount;
    // A two-finger gesture: sent when both fingers are down, then every frame, and finally when one of them
    // has been lifted.
    Command<TwoPoints> StartMultitouch;
    Command<TwoPoints> ProcessMultitouch;
    Command<> EndMultitouch;
    // Turns of the mouse wheel, in notches, positive upwards.
    Command<float> MouseZoom;
    // `FingerDrag` reports each of the first two fingers separately. `BlendedDrag` follows the point halfway
    // between them, or the only finger.
    Subject<DragEvent> FingerDrag;
    Subject<DragEvent> BlendedDrag;
    // The first tap of a double tap is also sent as a `SingleClick`.
    Command<ScreenTouch> DoubleClick;
    Command<ScreenTouch> SingleClick;
    Command<ScreenTouch> PointerDown;
    Command<ScreenTouch> PointerUp;
    // Acts as if the screen had been tapped at this point.
    Command<Vector2> SimulateClick;

private:
    void Initialize() override;
};

}  // namespace Quarro
