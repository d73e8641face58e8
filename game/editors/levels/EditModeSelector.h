#pragma once

#include "engine/ui/UiElement.h"
#include "game/editors/EditorModel.h"

namespace Quarro {

class AdvancedButtonWrapper;

NAMED_ENUM(EditorSelectorModeEnum, Tiles = 0, Objects = 1)

// One of the two buttons that switch between painting tiles and placing objects.
class EditModeSelector : public ComponentOf<EditModeSelector, UiElement> {
public:
    using SelectorMode = EditorSelectorModeEnum;
    static void Describe(Description<EditModeSelector>& fields);
    static EditorStateEnum ModeToState(SelectorMode mode);

    SelectorMode Mode = SelectorMode::Tiles;

    // Call this once. `state` must outlive the selector.
    void BindTo(Property<EditorStateEnum>& state);
    // Highlights the button if it stands for this state.
    void Select(EditorStateEnum state) const;

private:
    Ref<SceneObject> _frame;
    Ref<AdvancedButtonWrapper> _button;
};

}  // namespace Quarro
