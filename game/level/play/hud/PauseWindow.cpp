/*
 * Shows the pause menu for as long as the level model's `IsPaused` is set. The buttons don't close
 * the window themselves: their commands clear `IsPaused`, and the window follows. Restarting and
 * leaving can be refused, and then the game stays paused. The title, icons and restart price
 * follow the model, even while the window is closed.
 */
#include "game/level/play/hud/PauseWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/UiBindings.h"
#include "game/content/records/LevelData.h"
#include "game/economy/ui/OptionalPriceTag.h"
#include "game/input/SystemInputEnum.h"
#include "game/level/play/run/LevelTranslationModel.h"
#include "game/level/play/run/LevelUiModel.h"
#include "game/services/localization/FontLocalization.h"
#include "game/ui/lists/LinearSelectableListView.h"
#include "game/ui/lists/SelectableListEntry.h"
#include "game/ui/windows/OpenWhile.h"

namespace Quarro {

REGISTER_COMPONENT(PauseWindow);

void PauseWindow::Describe(Description<PauseWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("LevelTitle", &PauseWindow::_levelTitle)
        .Require("TitleBoard", &PauseWindow::_titleBoard)
        .Require("ToMapIcon", &PauseWindow::_toMapIcon)
        .Require("ToEditorIcon", &PauseWindow::_toEditorIcon)
        .Require("ResumeButton", &PauseWindow::_resumeButton)
        .Require("RestartButton", &PauseWindow::_restartButton)
        .Require("ExitButton", &PauseWindow::_exitButton)
        .Require("RestartPrice", &PauseWindow::_restartPrice)
        .Require("ListView", &PauseWindow::_listView);
}

void PauseWindow::Construct(LevelUiModel& model, LevelTranslationModel& levelTranslationModel) {
    _model = &model;
    // Counts as open only in the `Opened` stage, not while the window is still opening or already
    // closing.
    Contract->State.Subscribe([this](CanvasStage stage) { _isOpen.Set(stage == CanvasStage::Opened); })
        .AddTo(UntilDestroyed);
    _resumeCommand.Subscribe([this] { _model->IsPaused.Set(false); }).AddTo(UntilDestroyed);
    _restartCommand.Subscribe([this] { Restart(); }).AddTo(UntilDestroyed);
    _exitCommand
        .Subscribe([this] {
            // Checked before unpausing, so that a refused exit leaves the player in the menu
            // rather than back in the running level.
            if (!_model->Exit.CanExecute().Value()) return;
            _model->IsPaused.Set(false);
            _model->Exit.Execute(false);
        })
        .AddTo(UntilDestroyed);
    BindTo(_resumeCommand, *_resumeButton).AddTo(UntilDestroyed);
    BindTo(_restartCommand, *_restartButton).AddTo(UntilDestroyed);
    BindTo(_exitCommand, *_exitButton).AddTo(UntilDestroyed);

    // The window follows `IsPaused` one frame late, both when opening and when closing.
    OpenWhile(model.IsPaused | Later(1, TimeKind::Frames), *Contract).AddTo(UntilDestroyed);

    (model.Data | WhereNotNull())
        .Subscribe([this, &levelTranslationModel](const std::shared_ptr<const LevelData>& level) {
            const std::string title = levelTranslationModel.GetTranslation(level->Meta);
            _levelTitle->SetText(title);
            _titleBoard->SetActive(!title.empty());
            // `TempDump` decides where leaving leads, so exactly one of the two icons is shown.
            _toMapIcon->SetActive(!level->TempDump);
            _toEditorIcon->SetActive(level->TempDump);
        })
        .AddTo(UntilDestroyed);
    Subscribe(model.RestartPrice, _restartPrice->Price).AddTo(UntilDestroyed);
    // Each opening starts from the list's default option, not from the one chosen last time.
    Contract->OnOpening.Subscribe([this] { _listView->ResetSelectedOption(); }).AddTo(UntilDestroyed);
}

void PauseWindow::Restart() {
    // The answer may come later. If the restart isn't paid for, `IsPaused` stays set and the menu
    // remains.
    _model->Restart.Execute()
        .Subscribe([this](bool isPaid) {
            if (isPaid) _model->IsPaused.Set(false);
        })
        .AddTo(UntilDestroyed);
}

void PauseWindow::ProcessSystemInput(SystemInputEnum command) {
    if (!IsBack(command)) return _listView->ProcessInput(command);
    _model->IsPaused.Set(false);
    // Closes the window directly, as `OpenWhile` hears of the cleared `IsPaused` only a frame
    // later.
    Contract->Close();
}

}  // namespace Quarro
