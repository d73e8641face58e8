#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "engine/ui/PointerTarget.h"
#include "game/Namespaces.h"

namespace Engine {
class InputState;
class UiSystem;
}  // namespace Engine

namespace Quarro {

// How a button detects a press: `EventBased` needs a finger to go down on the button; `UpdateBased` also
// accepts one that slides onto it.
NAMED_ENUM(ButtonImplementation, EventBased, UpdateBased)

// A button that can be held. `IsPressed` changes before the fixed steps of the frame in which the touch
// arrives, so Pelko reacts at once.
class ReactiveButton : public ComponentOf<ReactiveButton, PointerTarget> {
public:
    static void Describe(Description<ReactiveButton>& fields);

    ReadOnlyProperty<bool> IsPressed() const { return _isPressed; }
    Subject<> Click;

    void OnEnabled() override;
    void OnDisabled() override { _isPressed.Set(false); }
    void OnPressed(const PointerEvent&) override;
    void OnReleased(const PointerEvent&) override;
    void OnPointerExited(const PointerEvent&) override;
    void OnClicked(const PointerEvent&) override { Click.Next(); }

private:
    void UpdateIsPressed();

    ButtonImplementation _implementation = ButtonImplementation::EventBased;
    InputState* _input = nullptr;
    UiSystem* _ui = nullptr;
    Property<bool> _isPressed;
};

}  // namespace Quarro
