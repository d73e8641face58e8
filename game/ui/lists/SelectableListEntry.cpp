/*
 * Connects a control to its list entry: clicks and selection changes become notifications, and the
 * state is mirrored to an animator if there is one. For a button, `Click` goes through the button
 * itself, whose `Clicked` leads to `ReportClick`; for other controls it calls `ReportClick`
 * directly. Selection arrives through `IsSelected`.
 */
#include "game/ui/lists/SelectableListEntry.h"

#include "engine/animation/Animator.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Button.h"

namespace Quarro {

REGISTER_COMPONENT(SelectableListEntry, Selectable);

void SelectableListEntry::Describe(Description<SelectableListEntry>& fields) {
    fields.Add("Animator", &SelectableListEntry::_animator)
        .Add("IsSelectedKey", &SelectableListEntry::_isSelectedKey)
        .Add("IsPressedKey", &SelectableListEntry::_isPressedKey)
        .Add("IsInteractableKey", &SelectableListEntry::_isInteractableKey);
}

Selectable& SelectableListEntry::Control() const {
    // Looked up on first use, so methods called before `OnCreated` find the control too.
    if (!_control) _control = &Object().Need<Selectable>();
    return *_control;
}

void SelectableListEntry::OnCreated() {
    // Keys can select the entry even while it can't be used.
    Control().IsFocusableWhenDisabled = true;
    if (Control().Type().Is(TypeOf<Button>()))
        static_cast<Button&>(Control()).Clicked.Subscribe([this] { ReportClick(); }).AddTo(UntilDestroyed);
    IsSelected.Subscribe([this](bool isSelected) { ReportSelected(isSelected); }).AddTo(UntilDestroyed);
    if (!_animator) return;
    Control()
        .State()
        .Subscribe([this](SelectableState state) {
            SetAnimatorBool(AnimatorKey(_isPressedKey), state == SelectableState::Pressed);
        })
        .AddTo(UntilDestroyed);
    // After this, only `SetInteractable` updates the parameter, so the starting value has to be
    // sent here.
    SetAnimatorBool(AnimatorKey(_isInteractableKey), Interactable());
}

void SelectableListEntry::OnEnabled() {
    _isEnabled.Set(true);
    // Sends the selection again although it may not have changed, so listeners of `OnSelect` and
    // `OnDeselect` must accept repeats.
    ReportSelected(IsSelected.Value());
}

void SelectableListEntry::ReportSelected(bool isSelected) {
    (isSelected ? OnSelect : OnDeselect).Next();
    SetAnimatorBool(AnimatorKey(_isSelectedKey), isSelected);
}

void SelectableListEntry::SetAnimatorBool(AnimatorKey parameter, bool value) const {
    if (_animator) _animator->SetBool(parameter, value);
}

void SelectableListEntry::SetInteractable(bool isInteractable) {
    Control().SetInteractable(isInteractable);
    SetAnimatorBool(AnimatorKey(_isInteractableKey), isInteractable);
}

void SelectableListEntry::Click() {
    if (!Interactable()) return;
    // Press the button as a finger would, so that its other listeners are notified too.
    if (Control().Type().Is(TypeOf<Button>())) return Control().Use();
    // Only controls that aren't buttons get here. A button reports through its `Clicked`
    // subscription, and would be reported twice if it also reached this call.
    ReportClick();
}

void SelectableListEntry::ReportClick() {
    constexpr float PressedSeconds = 0.3f;
    Control().ShowPressed(PressedSeconds);
    _onClick.Next();
}

}  // namespace Quarro
