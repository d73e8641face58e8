#pragma once

#include "engine/flow/Command.h"
#include "game/app/RContract.h"
#include "game/input/touch/ScreenTouch.h"

namespace Quarro {

// What the fingers do, or the mouse, where they don't touch a window. One for the whole game.
class CScreenTouch : public RContract<CScreenTouch> {
public:
    Property<int> TouchCount;
    // Two fingers at once, from the first frame in which both are down.
    Command<TwoPoints> StartMultitouch;
    Command<TwoPoints> ProcessMultitouch;
    Command<> EndMultitouch;
    // Notches of the wheel, up being positive.
    Command<float> MouseZoom;
    // Each of the first two fingers, and what they do together.
    Subject<DragEvent> FingerDrag;
    Subject<DragEvent> BlendedDrag;
    // The first tap of a double one counts as a single one too.
    Command<ScreenTouch> DoubleClick;
    Command<ScreenTouch> SingleClick;
    Command<ScreenTouch> PointerDown;
    Command<ScreenTouch> PointerUp;
    // To be executed by whoever wants the screen to count as tapped there.
    Command<Vector2> SimulateClick;

private:
    void Initialize() override;
};

}  // namespace Quarro
