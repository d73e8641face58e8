#pragma once

#include "game/input/InputSource.h"
#include "game/input/controls/DirectionJoystick.h"
#include "game/input/controls/GesturePanel.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class CScreenTouch;
class InputModel;

// Lets the player steer Pelko without buttons: dragging the left thumb works like a stick, and the right
// thumb swipes and taps.
class GestureControlsWindow : public ComponentOf<GestureControlsWindow, UiCanvas> {
public:
    static void Describe(Description<GestureControlsWindow>& fields);
    void Construct(CScreenTouch& touch, InputModel& input);

private:
    Ref<DirectionJoystick> _joystick;
    Ref<GesturePanel> _gesturePanel;
    InputSource _source;
};

}  // namespace Quarro
