#pragma once

#include "game/input/InputSource.h"
#include "game/input/controls/DirectionJoystick.h"
#include "game/input/controls/GesturePanel.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class CScreenTouch;
class InputModel;

// Steers Pelko without buttons: with a stick wherever the left thumb is dragged, and with swipes and taps of
// the right thumb.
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
