#include "game/editors/maps/MapEditorWindow.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/UiBindings.h"
#include "game/editors/EditorModel.h"
#include "game/editors/placeables/PlaceableSelectorModel.h"
#include "game/input/SystemInputEnum.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/windows/OpenWhile.h"

namespace Quarro {

REGISTER_COMPONENT(MapEditorWindow);

void MapEditorWindow::Describe(Description<MapEditorWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("ExitButton", &MapEditorWindow::_exitButton)
        .Require("SaveButton", &MapEditorWindow::_saveButton)
        .Require("AddButton", &MapEditorWindow::_addButton)
        .Require("DebugButton", &MapEditorWindow::_debugButton);
}

void MapEditorWindow::Construct(EditorModel& model, PlaceableSelectorModel& selector) {
    _model = &model;
    OpenWhile(
        model.State | Select([](EditorStateEnum state) { return state == EditorStateEnum::ObjectsMode; }),
        *Contract)
        .AddTo(UntilDestroyed);
    BindTo(model.Exit, *_exitButton).AddTo(UntilDestroyed);
    BindTo(model.Save, *_saveButton).AddTo(UntilDestroyed);
    model.CanSave.Subscribe([this](bool canSave) { _saveButton->Object().SetActive(canSave); })
        .AddTo(UntilDestroyed);
    BindTo(selector.OpenObjectSelector, *_addButton).AddTo(UntilDestroyed);
    _debugButton->OnClick()
        .Subscribe([this] { _model->DebugView.Set(!_model->DebugView.Value()); })
        .AddTo(UntilDestroyed);
}

void MapEditorWindow::ProcessSystemInput(SystemInputEnum command) {
    if (!IsBack(command)) return HandleFocusInput(command);
    _model->Exit.Execute();
}

}  // namespace Quarro
