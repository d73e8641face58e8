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
    // The object's scale is multiplied by this while it is pressed. Ignored if `Transition` is `None` or
    // `Animation`.
    float PressedScale = 0.95f;
    // The graphic that shows the state. Null means the first one of its object.
    Ref<UiGraphic> Graphic;
    // Other graphics that take the same tint, such as the text on a button.
    std::vector<Ref<UiGraphic>> AlsoTinted;
    // Shown while it is selected by keys or a gamepad.
    Ref<SceneObject> FocusMark;
    // Whether keys and gamepads can reach it.
    bool IsInNavigation = true;
    // Whether only sideways steps lead to it, as to a button that deletes a line of a list: players who step
    // up and down the list must not end up on it.
    bool IsReachedOnlySideways = false;
    // Whether keys and gamepads can reach it even while it isn't interactable. Trying to use it then triggers
    // `Refused`, so that the game can say why.
    bool IsFocusableWhenDisabled = false;

    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }
    // Whether it is active and interactable, and no canvas group above forbids its use.
    bool CanBeUsed() const { return _isInteractable && IsActiveAndAllowed(); }
    bool CanBeFocused() const { return (_isInteractable || IsFocusableWhenDisabled) && IsActiveAndAllowed(); }
    const Property<SelectableState>& State() const { return _state; }
    // Whether the mouse has moved over it or a finger has pressed it, and hasn't left it since. Stays false
    // if it merely appears under a resting mouse.
    const Property<bool>& IsPointedAt() const { return _isPointedAt; }

    // Uses it, and makes it look pressed for a moment. If it isn't interactable, only emits `Refused`. Called
    // for Enter, Space and a gamepad's A button. Doesn't check the canvas groups above: see `CanBeUsed`.
    void Use();
    // Makes it look pressed, without using it.
    void ShowPressed(float seconds);
    // The player tried to use it while it wasn't interactable.
    Subject<> Refused;

    // Called when it is clicked, and by `Use`.
    virtual void OnUsed() {}
    // Called for each step with the arrow keys, the D-pad or a stick while it is selected. Return true if it
    // handles the step, as a slider does.
    virtual bool OnStep(Vector2) { return false; }
    // Called for the first press of Escape, a phone's Back or a gamepad's B button after a call of
    // `FocusSystem::CaptureBack`. Return true if it used the press.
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
    // Whether it is active, and no canvas group above forbids its use.
    bool IsActiveAndAllowed() const;
    void SetSelected(bool isSelected);
    void UpdateState();
    void ShowTint(float step);
    void ShowSprite();
    void ShowScale(float step);
    void ShowTrigger();

    bool _isInteractable = true;
    bool _isHovered = false;
    bool _isPressed = false;
    bool _isSelected = false;
    // For how many more seconds it looks pressed after a call of `ShowPressed`.
    float _pressedSecondsLeft = 0;
    Property<SelectableState> _state{SelectableState::Normal};
    Property<bool> _isPointedAt;
    std::optional<SelectableState> _triggeredState;
    Color _tint;
    float _scale = 1;
};

}  // namespace Engine
