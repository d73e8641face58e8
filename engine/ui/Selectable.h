#pragma once

#include "engine/base/Color.h"
#include "engine/base/EnumNames.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "engine/ui/PointerTarget.h"

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Engine {

class Sprite;
class UiGraphic;

NAMED_ENUM(SelectableState, Normal, Highlighted, Selected, Pressed, Disabled)

// How a selectable shows its state. With `Animation`, its object's animator gets a trigger for each state.
NAMED_ENUM(SelectableTransition, None, ColorTint, SpriteSwap, Animation)

// Base of buttons, sliders and other controls that can be used by finger, mouse, keys or gamepad. Its
// graphics show its state. Keys and gamepads act on it while it is selected.
class Selectable : public ComponentOf<Selectable, PointerTarget> {
public:
    static void Describe(Description<Selectable>& fields);

    SelectableTransition Transition = SelectableTransition::ColorTint;
    // For each state, a colour by which the graphic's own is multiplied.
    std::array<Color, 5> Tints{Color{1, 1, 1, 1}, Color{1, 0.95f, 0.85f, 1}, Color{1, 1, 1, 1},
                               Color{0.86f, 0.82f, 0.78f, 1}, Color{0.9f, 0.86f, 0.84f, 0.75f}};
    // For each state, a sprite that replaces the graphic's own, unless null. Used with `SpriteSwap` and
    // `ColorTint`.
    std::array<std::shared_ptr<Sprite>, 5> Sprites;
    std::array<std::string, 5> Triggers{"Normal", "Highlighted", "Selected", "Pressed", "Disabled"};
    float FadeSeconds = 0.06f;
    // The object's scale is multiplied by this while the control is pressed. Ignored if `Transition` is
    // `None` or `Animation`.
    float PressedScale = 0.95f;
    // The graphic that shows the state. Null means the first one of its object.
    Ref<UiGraphic> Graphic;
    // Other graphics that take the same tint, such as the text on a button.
    std::vector<Ref<UiGraphic>> AlsoTinted;
    // Shown while the control is selected by keys or a gamepad.
    Ref<SceneObject> FocusMark;
    // Whether keys and gamepads can reach the control.
    bool IsInNavigation = true;
    // Whether only sideways steps lead to the control, as to a button that deletes a line of a list: players
    // who step up and down the list must not end up on it.
    bool IsReachedOnlySideways = false;
    // Whether keys and gamepads can reach the control even while it isn't interactable. Trying to use it then
    // triggers `Refused`, so that the game can say why.
    bool IsFocusableWhenDisabled = false;

    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }
    // Whether the control is active and interactable, and no canvas group above forbids its use.
    bool CanBeUsed() const { return _isInteractable && IsActiveAndAllowed(); }
    bool CanBeFocused() const { return (_isInteractable || IsFocusableWhenDisabled) && IsActiveAndAllowed(); }
    const Property<SelectableState>& State() const { return _state; }
    // Whether the player points at the control: the mouse has moved over it, or a finger has pressed it, and
    // hasn't left it since. A control that merely appears under a resting mouse isn't pointed at.
    const Property<bool>& IsPointedAt() const { return _isPointedAt; }

    // Uses the control, and makes it look pressed for a moment. If it isn't interactable, only emits
    // `Refused`. Called for Enter, Space and a gamepad's A button. Doesn't check the canvas groups above: see
    // `CanBeUsed`.
    void Use();
    // Makes the control look pressed, without using it.
    void ShowPressed(float seconds);
    // The player tried to use the control while it wasn't interactable.
    Subject<> Refused;

    // Called when the control is clicked, and by `Use`.
    virtual void OnUsed() {}
    // Called for each step with the arrow keys, the D-pad or a stick while the control is selected. Return
    // true if it handles the step, as a slider does.
    virtual bool OnStep(Vector2) { return false; }
    // An open list or text field calls `FocusSystem::CaptureBack`. The next press of Escape, a phone's Back
    // or a gamepad's B button then comes here. Return true if the control used it.
    virtual bool OnBack() { return false; }

    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;
    void OnPointerEntered(const PointerEvent&) override;
    void OnPointerExited(const PointerEvent&) override;
    void OnPointerMoved(const PointerEvent&) override { _isPointedAt.Set(true); }
    void OnPressed(const PointerEvent&) override;
    void OnReleased(const PointerEvent&) override;
    void OnClicked(const PointerEvent&) override;

private:
    friend class FocusSystem;
    // Whether the control is active, and no canvas group above forbids its use.
    bool IsActiveAndAllowed() const;
    void SetSelected(bool isSelected);
    void UpdateState();
    // Move the tint and the scale towards those of the state, by this fraction of the way.
    void ShowTint(float fraction);
    void ShowScale(float fraction);
    void ShowSprite();
    void ShowTrigger();

    bool _isInteractable = true;
    bool _isHovered = false;
    bool _isPressed = false;
    bool _isSelected = false;
    // For how many more seconds the control looks pressed after a call of `ShowPressed`.
    float _pressedSecondsLeft = 0;
    Property<SelectableState> _state{SelectableState::Normal};
    Property<bool> _isPointedAt;
    std::optional<SelectableState> _triggeredState;
    Color _tint;
    // The part of the object's scale that comes from `ShowScale`.
    float _scale = 1;
};

}  // namespace Engine
