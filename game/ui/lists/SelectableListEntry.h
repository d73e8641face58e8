#pragma once

#include "engine/animation/AnimatorKey.h"
#include "engine/ui/Selectable.h"
#include "game/ui/buttons/AdvancedButtonBase.h"

#include <string>

namespace Engine {
class Animator;
}

namespace Quarro {

// An entry of a `SelectableListView`. Belongs on the same object as a button or a toggle, which draws the
// entry and takes its touches.
class SelectableListEntry : public ComponentOf<SelectableListEntry, AdvancedButtonBase> {
public:
    static void Describe(Description<SelectableListEntry>& fields);

    // For a button, emits each click. For a toggle, emits only when `Click` is called, and the subscriber
    // must flip the toggle. A touch flips the toggle directly, and emits nothing.
    Subject<>& OnClick() override { return _onClick; }
    Subject<> OnSelect;
    Subject<> OnDeselect;
    // Set by the list.
    Property<bool> IsSelected;
    // Whether the mouse has moved onto the entry, or a finger is on it.
    const Property<bool>& IsPointerOverEntry() const { return Control().IsPointedAt(); }
    // Whether the entry's object is active. Keys skip entries that aren't enabled.
    const Property<bool>& IsEnabled() const { return _isEnabled; }

    bool Interactable() const override { return Control().IsInteractable(); }
    void SetInteractable(bool isInteractable) override;
    // Does nothing while the entry isn't interactable.
    void Click();
    // The button or toggle on the same object.
    Selectable& Control() const;

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override { _isEnabled.Set(false); }

private:
    void ReportClick();
    void ReportSelected(bool isSelected);
    void SetAnimatorBool(AnimatorKey parameter, bool value) const;

    // Optional. Its parameters, named below, follow the entry's state.
    Ref<Animator> _animator;
    std::string _isSelectedKey = "IsSelected";
    std::string _isPressedKey = "IsPressed";
    std::string _isInteractableKey = "IsInteractable";

    Subject<> _onClick;
    Property<bool> _isEnabled;
    mutable Selectable* _control = nullptr;
};

}  // namespace Quarro
