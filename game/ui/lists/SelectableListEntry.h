#pragma once

#include "engine/animation/AnimatorKey.h"
#include "engine/ui/Selectable.h"
#include "game/ui/buttons/AdvancedButtonBase.h"

#include <string>

namespace Engine {
class Animator;
}

namespace Quarro {

// An entry of a list that one can go through with keys. It sits beside a button, or a switch, which says how
// it looks and when it is pressed.
class SelectableListEntry : public ComponentOf<SelectableListEntry, AdvancedButtonBase> {
public:
    static void Describe(Description<SelectableListEntry>& fields);

    // Pressed, or chosen by Ok. A switch that is pressed itself switches itself, and tells nothing here.
    Subject<>& OnClick() override { return _onClick; }
    Subject<> OnSelect;
    Subject<> OnDeselect;
    // Its list's choice.
    Property<bool> IsSelected;
    // The pointer has moved onto it, or a finger is on it.
    const Property<bool>& IsPointerOverEntry() const { return Control().IsPointedAt(); }
    // Whether it is there at all; keys pass over those that are not.
    const Property<bool>& IsEnabled() const { return _isEnabled; }

    bool Interactable() const override { return Control().IsInteractable(); }
    void SetInteractable(bool isInteractable) override;
    // Nothing while it is not interactable.
    void Click();
    // What it sits beside.
    Selectable& Control() const;

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override { _isEnabled.Set(false); }

private:
    void Tell();
    void ShowSelected(bool isSelected);
    void Show(AnimatorKey parameter, bool value) const;

    // Optional; it gets a parameter for each of the three.
    Ref<Animator> _animator;
    std::string _isSelectedKey = "IsSelected";
    std::string _isPressedKey = "IsPressed";
    std::string _isInteractableKey = "IsInteractable";

    Subject<> _onClick;
    Property<bool> _isEnabled;
    mutable Selectable* _control = nullptr;
};

}  // namespace Quarro
