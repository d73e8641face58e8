#pragma once

#include "engine/base/Color.h"
#include "engine/base/EnumNames.h"
#include "engine/flow/Property.h"
#include "engine/ui/PointerTarget.h"

#include <array>
#include <memory>

namespace Engine {

class Sprite;
class UiGraphic;

NAMED_ENUM(SelectableState, Normal, Highlighted, Selected, Pressed, Disabled)

// How a selectable shows its state. With `Animation`, an animator follows `Selectable::State`.
NAMED_ENUM(SelectableTransition, None, ColorTint, SpriteSwap, Animation)

// Base of buttons and all else that is used by finger, mouse, keys or gamepad. It shows its state on one
// graphic, and keys and gamepads act on it while it is selected.
class Selectable : public ComponentOf<Selectable, PointerTarget> {
public:
    static void Describe(Description<Selectable>& fields);

    SelectableTransition Transition = SelectableTransition::ColorTint;
    // Laid over the graphic's own colour, one for each state.
    std::array<Color, 5> Tints{Color{1, 1, 1, 1}, Color{1, 0.97f, 0.88f, 1}, Color{1, 0.97f, 0.88f, 1},
                               Color{0.82f, 0.8f, 0.76f, 1}, Color{0.8f, 0.8f, 0.8f, 0.55f}};
    // In place of the graphic's own, one for each state; none keeps that.
    std::array<std::shared_ptr<Sprite>, 5> Sprites;
    float FadeSeconds = 0.08f;
    // How large the object is while it is pressed.
    float PressedScale = 0.96f;
    // None: the first graphic of its object.
    Ref<UiGraphic> Graphic;
    // Whether keys and gamepads can go to it.
    bool IsInNavigation = true;

    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable);
    // Also asks the canvas groups above.
    bool CanBeUsed() const;
    const Property<SelectableState>& State() const { return _state; }

    // Clicked, or chosen by Enter or the gamepad's lower button.
    virtual void OnUsed() {}
    // An arrow key or stick while it is selected. Answers true if it takes the step itself, as a slider does.
    virtual bool OnStep(Vector2) { return false; }

    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;
    void OnPointerEntered(const PointerEvent&) override;
    void OnPointerExited(const PointerEvent&) override;
    void OnPressed(const PointerEvent&) override;
    void OnReleased(const PointerEvent&) override;
    void OnClicked(const PointerEvent&) override;

private:
    friend class FocusSystem;
    void UpdateState();

    bool _isInteractable = true;
    bool _isHovered = false;
    bool _isPressed = false;
    bool _isSelected = false;
    Property<SelectableState> _state{SelectableState::Normal};
    float _scale = 1;
};

}  // namespace Engine
