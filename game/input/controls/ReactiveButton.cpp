/*
 * Keeps `_isPressed` up to date in one of two ways, chosen by `_implementation`. In `EventBased`
 * mode the pointer callbacks set it; in `UpdateBased` mode they leave it alone, and
 * `UpdateIsPressed` works it out from the current touches before each frame.
 */
#include "game/input/controls/ReactiveButton.h"

#include "engine/input/InputState.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiGraphic.h"
#include "engine/ui/UiSystem.h"
#include "game/app/App.h"

namespace Quarro {

REGISTER_COMPONENT(ReactiveButton);

void ReactiveButton::Describe(Description<ReactiveButton>& fields) {
    fields.Add("Implementation", &ReactiveButton::_implementation);
}

void ReactiveButton::OnEnabled() {
    _input = &GetWorld().System<InputState>();
    _ui = &GetWorld().System<UiSystem>();
    if (_implementation == ButtonImplementation::UpdateBased)
        App::PreFrameScheduler().Subscribe([this] { UpdateIsPressed(); }).AddTo(UntilDisabled);
}

void ReactiveButton::UpdateIsPressed() {
    bool isPressed = false;
    for (const FingerTouch& touch : _input->Touches()) {
        // A lifted finger can still be in the list, and would hold the button down if it counted.
        if (touch.Phase == FingerPhase::Ended || touch.Phase == FingerPhase::Cancelled) continue;
        // A window in front of the button blocks fingers.
        UiGraphic* graphic = _ui->GraphicAt(touch.Position);
        // A graphic below the button in the hierarchy counts as the button itself. One finger is
        // enough.
        isPressed |= graphic && (&graphic->Object() == &Object() || graphic->Object().IsBelow(Object()));
    }
    _isPressed.Set(isPressed);
}

void ReactiveButton::OnPressed(const PointerEvent&) {
    if (_implementation == ButtonImplementation::EventBased) _isPressed.Set(true);
}

void ReactiveButton::OnReleased(const PointerEvent&) {
    if (_implementation == ButtonImplementation::EventBased) _isPressed.Set(false);
}

// In `EventBased` mode, sliding off the button ends the press.
void ReactiveButton::OnPointerExited(const PointerEvent& event) { OnReleased(event); }

}  // namespace Quarro
