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

// How a button detects a press: by a finger going down on the button, or by a finger being on it, even one
// that slid there.
NAMED_ENUM(ButtonImplementation, EventBased, UpdateBased)

// A button that is held rather than clicked. A press is known before the fixed steps of the same frame.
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
    void LookForFingers();

    ButtonImplementation _implementation = ButtonImplementation::EventBased;
    InputState* _input = nullptr;
    UiSystem* _ui = nullptr;
    Property<bool> _isPressed;
};

}  // namespace Quarro
