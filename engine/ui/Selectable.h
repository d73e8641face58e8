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

// How a selectable shows its state. With `Animation`, the animator of its object gets a trigger for each.
NAMED_ENUM(SelectableTransition, None, ColorTint, SpriteSwap, Animation)

// Base of buttons and all else that is used by finger, mouse, keys or gamepad. It shows its state on one
// graphic, and keys and gamepads act on it while it is selected.
class Selectable : public ComponentOf<Selectable, PointerTarget> {
public:
    static void Describe(Description<Selectable>& fields);

    SelectableTransition Transition = SelectableTransition::ColorTint;
    // Laid over the graphic's own colour, one for each state.
    std::array<Color, 5> Tints{Color{1, 1, 1, 1}, Color{1, 0.95f, 0.85f, 1}, Color{1, 1, 1, 1},
                               Color{0.86f, 0.82f, 0.78f, 1}, Color{0.9f, 0.86f, 0.84f, 0.75f}};
    // In place of the graphic's own, one for each state; none keeps that. With tints they may be tinted too.
    std::array<std::shared_ptr<Sprite>, 5> Sprites;
    std::array<std::string, 5> Triggers{"Normal", "Highlighted", "Selected", "Pressed", "Disabled"};
    float FadeSeconds = 0.06f;
    // How large the object is while it is pressed.
    float PressedScale = 0.95f;
    // None: the first graphic of its object.
    Ref<UiGraphic> Graphic;
    // Others that take the same tint, such as the text on a button.
    std::vector<Ref<UiGraphic>> AlsoTinted;
    // Shown while keys and gamepads act on it.
    Ref<SceneObject> FocusMark;
    // Whether keys and gamepads can go to it.
    bool IsInNavigation = true;
    // Only steps to the side lead to it: who goes through a list must not arrive where a press takes
    // something away.
    bool IsReachedFromBeside = false;
    // Keys and gamepads go to it also while it can't be used, so that it can say why: see `Refused`.
    bool IsReachedWhenOff = false;

    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }
    // Also asks the canvas groups above.
    bool CanBeUsed() const { return _isInteractable && CanBeAsked(); }
    bool CanBeReached() const { return (_isInteractable || IsReachedWhenOff) && CanBeAsked(); }
    const Property<SelectableState>& State() const { return _state; }
    // The mouse has moved over it, or a finger is on it. False for what only came under a mouse that rests.
    const Property<bool>& IsPointedAt() const { return _isPointedAt; }

    // What Enter and the gamepad's lower button do: as a click, and it shows.
    void Use();
    // Looks pressed for a moment.
    void ShowPressed(float seconds);
    // Somebody wanted to use it while it was not interactable.
    Subject<> Refused;

    // Clicked, or chosen by Enter or the gamepad's lower button.
    virtual void OnUsed() {}
    // An arrow key or stick while it is selected. Answers true if it takes the step itself, as a slider does.
    virtual bool OnStep(Vector2) { return false; }
    // Escape, a phone's Back or the gamepad's right button while it holds `FocusSystem::TakeBack`. Answers
    // true if it had a use for that.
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
    // Nothing that is around it forbids it.
    bool CanBeAsked() const;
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
    // Until a press by key has been seen.
    float _secondsPressed = 0;
    Property<SelectableState> _state{SelectableState::Normal};
    Property<bool> _isPointedAt;
    std::optional<SelectableState> _triggered;
    Color _tint;
    float _scale = 1;
};

}  // namespace Engine
