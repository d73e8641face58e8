/*
 * Ties a button to one editing mode: a click writes only the shared state, and the highlight
 * follows from the subscription, so it is right whoever changes the state.
 */
#include "game/editors/levels/EditModeSelector.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(EditModeSelector);

void EditModeSelector::Describe(Description<EditModeSelector>& fields) {
    fields.Add("Mode", &EditModeSelector::Mode)
        .Require("Frame", &EditModeSelector::_frame)
        .Require("Button", &EditModeSelector::_button);
}

EditorStateEnum EditModeSelector::ModeToState(SelectorMode mode) {
    return mode == SelectorMode::Tiles ? EditorStateEnum::TileMode : EditorStateEnum::ObjectsMode;
}

void EditModeSelector::BindTo(Property<EditorStateEnum>& state) {
    state.Subscribe([this](EditorStateEnum value) { Select(value); }).AddTo(UntilDestroyed);
    _button->OnClick().Subscribe([this, &state] { state.Set(ModeToState(Mode)); }).AddTo(UntilDestroyed);
}

// A state that isn't this button's turns the frame off, so with one selector per mode at most one
// is lit.
void EditModeSelector::Select(EditorStateEnum state) const { _frame->SetActive(state == ModeToState(Mode)); }

}  // namespace Quarro
