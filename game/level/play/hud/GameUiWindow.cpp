/*
 * Connects the level's window to the models: the pause button and keys set `IsPaused`, and the
 * boost panel's open state is passed on as `IsInventoryFocused`. `Construct` only stores the
 * models and wires the buttons. The boosts arrive asynchronously after `OnStarted`, so until then
 * the panel has nothing to show. Keys go to the boost panel first, and to the window only if the
 * panel declines them.
 */
#include "game/level/play/hud/GameUiWindow.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "game/app/DebugConsoleVariables.h"
#include "game/app/StreamOperators.h"
#include "game/input/SystemInputEnum.h"
#include "game/level/LevelManagerModel.h"
#include "game/level/play/hud/BoostPanel.h"
#include "game/level/play/run/LevelUiModel.h"
#include "game/story/messenger/MessengerButton.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(GameUiWindow);

void GameUiWindow::Describe(Description<GameUiWindow>& fields) {
    fields.Include<UiCanvas>()
        .Add("PauseButton", &GameUiWindow::_pauseButton)
        .Add("BoostPanel", &GameUiWindow::_boostPanel)
        .Add("MessengerButton", &GameUiWindow::_messengerButton);
}

void GameUiWindow::Construct(LevelUiModel& model, IBoostsToolsetProvider& boostsProvider,
                             LevelManagerModel& managerModel) {
    _model = &model;
    _managerModel = &managerModel;
    _boostsProvider = &boostsProvider;
    if (_pauseButton) _pauseButton->OnClick().Subscribe([this] { Pause(); }).AddTo(UntilDestroyed);
    DebugConsoleVariables::GameUiDisabled
        .Subscribe([this](bool isDisabled) {
            if (_pauseButton) _pauseButton->Object().SetActive(!isDisabled);
            if (_boostPanel) _boostPanel->SetInventoryButtonShown(!isDisabled);
        })
        .AddTo(UntilDestroyed);
}

void GameUiWindow::OnStarted() {
    // The task runs under `UntilDestroyed`, because it uses this window after waiting.
    if (_boostPanel) UntilDestroyed.Run(ShowBoosts(_boostsProvider->GetToolsetAsync()), "showing the boosts");
}

Task<> GameUiWindow::ShowBoosts(Promise<IBoostsToolset*> boosts) {
    _boostPanel->Show(*co_await boosts);
    Subscribe(_boostPanel->IsOpen, _model->IsInventoryFocused).AddTo(UntilDestroyed);
    // An open panel would otherwise stay open, and keep the focus, when the level restarts or
    // ends.
    Merge(_managerModel->OnReload.AsStream(), _managerModel->CompleteLevel.AsStream())
        .Subscribe([this] { _boostPanel->IsOpen.Set(false); })
        .AddTo(UntilDestroyed);
}

void GameUiWindow::Pause() { _model->IsPaused.Set(true); }

void GameUiWindow::ProcessSystemInput(SystemInputEnum command) {
    if (_boostPanel && _boostPanel->ProcessInput(command)) return;
    bool isPauseCommand = command == SystemInputEnum::Escape || command == SystemInputEnum::MinimizeApp;
    // Windows without a pause button ignore these commands.
    if (isPauseCommand && _pauseButton) Pause();
    // If the panel has a list, it takes this key itself while open, so the click here only opens
    // it. Without a list, the click also closes it.
    if (command == SystemInputEnum::ActionL1 && _boostPanel) _boostPanel->ClickInventoryButton();
    if (command == SystemInputEnum::ActionR1 && _messengerButton && _messengerButton->HaveUnread())
        _messengerButton->OpenMessenger();
}

}  // namespace Quarro
