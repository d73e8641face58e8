/*
 * Joins the joystick's direction and the gesture panel's commands in one `InputSource`, which
 * stays bound to the input model until the window is destroyed. The model in turn decides through
 * its visibility property whether the window is open.
 */
#include "game/input/controls/GestureControlsWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/input/InputModel.h"

namespace Quarro {

REGISTER_COMPONENT(GestureControlsWindow);

void GestureControlsWindow::Describe(Description<GestureControlsWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("Joystick", &GestureControlsWindow::_joystick)
        .Require("GesturePanel", &GestureControlsWindow::_gesturePanel);
}

void GestureControlsWindow::Construct(CScreenTouch& touch, InputModel& input) {
    _joystick->Configure(touch, input.HorizontalSensitivity, input.VerticalSensitivity);
    UntilDestroyed.Add(input.BindSource(_source));
    UntilDestroyed.Add(Subscribe(_joystick->Direction(), _source.Direction));
    UntilDestroyed.Add(Subscribe(_joystick->Raw(), _source.Raw));
    UntilDestroyed.Add(Subscribe(_gesturePanel->Command(), _source.Command));

    // Waits for 0.1 seconds without a change, so a quick flicker results in its final value only.
    // Real time is used for the wait.
    constexpr double DebounceSeconds = 0.1;
    (input.IsControlsVisibleProperty | Skip(1) | Debounce(DebounceSeconds, TimeKind::Real) |
     DistinctUntilChanged())
        .Subscribe([this](bool isVisible) {
            (isVisible ? Contract->OpenCommand : Contract->CloseCommand).ForceExecute(false);
        })
        .AddTo(UntilDestroyed);
    // The subscription above skips the current value, so the starting state has to be applied
    // here.
    bool isVisibleNow = input.IsControlsVisibleProperty.Value();
    (isVisibleNow ? Contract->OpenCommand : Contract->CloseCommand).Execute(true);
}

}  // namespace Quarro
