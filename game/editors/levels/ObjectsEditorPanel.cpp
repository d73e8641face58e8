#include "game/editors/levels/ObjectsEditorPanel.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/UiBindings.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/editors/placeables/PlaceableSelectorModel.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(ObjectsEditorPanel);

void ObjectsEditorPanel::Describe(Description<ObjectsEditorPanel>& fields) {
    fields.Require("AddButton", &ObjectsEditorPanel::_addButton);
}

void ObjectsEditorPanel::Construct(PlaceableSelectorModel& selector, LevelEditorModel& editor) {
    editor.State
        .Subscribe(
            [this](EditorStateEnum state) { Object().SetActive(state == EditorStateEnum::ObjectsMode); })
        .AddTo(UntilDestroyed);
    BindTo(selector.OpenObjectSelector, *_addButton).AddTo(UntilDestroyed);
}

}  // namespace Quarro
