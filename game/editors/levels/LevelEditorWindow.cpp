#include "game/editors/levels/LevelEditorWindow.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/UiBindings.h"
#include "game/editors/levels/EditModeSelector.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/editors/levels/TileBrushManager.h"
#include "game/input/SystemInputEnum.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/windows/OpenWhile.h"

namespace Quarro {

REGISTER_COMPONENT(LevelEditorWindow);

void LevelEditorWindow::Describe(Description<LevelEditorWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("ResetButton", &LevelEditorWindow::_exitButton)
        .Require("SaveButton", &LevelEditorWindow::_saveButton)
        .Require("PlayButton", &LevelEditorWindow::_playButton)
        .Require("DebugButton", &LevelEditorWindow::_debugButton)
        .Require("TileSelectorManager", &LevelEditorWindow::_brushes);
}

void LevelEditorWindow::Construct(LevelEditorModel& model) {
    _model = &model;
    OpenWhile(model.CanPick, *Contract).AddTo(UntilDestroyed);
    (model.CanPick | DistinctUntilChanged() | Where([](bool isShown) { return isShown; }))
        .Subscribe([&model] { model.DebugView.Set(false); })
        .AddTo(UntilDestroyed);
    BindTo(model.Exit, *_exitButton).AddTo(UntilDestroyed);
    BindTo(model.Save, *_saveButton).AddTo(UntilDestroyed);
    BindTo(model.Play, *_playButton).AddTo(UntilDestroyed);
    _debugButton->OnClick()
        .Subscribe([&model] { model.DebugView.Set(!model.DebugView.Value()); })
        .AddTo(UntilDestroyed);
    model.CanSave.Subscribe([this](bool canSave) { _saveButton->Object().SetActive(canSave); })
        .AddTo(UntilDestroyed);
    _brushes->BindTo(model);
    Object().ForEachBelow<EditModeSelector>(
        true, [&model](EditModeSelector& selector) { selector.BindTo(model.State); });
}

void LevelEditorWindow::ProcessSystemInput(SystemInputEnum command) {
    if (!IsBack(command)) return HandleFocusInput(command);
    _model->Exit.Execute();
}

}  // namespace Quarro
