#include "game/map/ui/MapUiWindow.h"

#include "engine/device/Device.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/UiBindings.h"
#include "game/economy/shop/IBoostShopManager.h"
#include "game/input/SystemInputEnum.h"
#include "game/map/scene/MapManagerModel.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"
#include "game/ui/settings/SettingsWindow.h"
#include "game/ui/windows/UIManagerModel.h"

namespace Quarro {

REGISTER_COMPONENT(MapUiWindow);

void MapUiWindow::Describe(Description<MapUiWindow>& fields) {
    fields.Include<UiCanvas>().Require("ExitButton", &MapUiWindow::_exitButton).Require("BoostsButton", &MapUiWindow::_boostsButton);
}

void MapUiWindow::Construct(MapManagerModel& model, UIManagerModel& windows,
                            IBoostShopManager& boostShop, ConfirmationDialogModel& confirmation,
                            Device& device) {
    _model = &model;
    _windows = &windows;
    _confirmation = &confirmation;
    _device = &device;
    _exitButton->OnClick()
        .Subscribe([this] { UntilDestroyed.Run(OpenSettings(), "opening the settings"); })
        .AddTo(UntilDestroyed);
    BindTo(boostShop.OpenShop(), *_boostsButton).AddTo(UntilDestroyed);
}

Task<> MapUiWindow::OpenSettings() {
    Held<CanvasModel> settings = co_await _windows->ResolveWindow<SettingsWindow>();
    if (settings) settings->Open();
}

void MapUiWindow::ProcessSystemInput(SystemInputEnum command) {
    if (command == SystemInputEnum::Ok) _model->ScreenClick.Execute();
    if (command == SystemInputEnum::ActionL1) _exitButton->Click();
    if (command == SystemInputEnum::ActionR1) _boostsButton->Click();
    if (command != SystemInputEnum::Escape) return;
    _asking.Clear();
    _asking.Run(AskToQuit(), "asking whether to quit");
}

Task<> MapUiWindow::AskToQuit() {
    using Corvane::SDK::Localization::TranslationManager;
    ConfirmationSettings question =
        ConfirmationSettings::YesNo(TranslationManager::GetTranslation("windows.common.quitquestion"), false);
    if (co_await Last(_confirmation->Confirm.Execute(question)) == ConfirmationResult::Ok)
        _device->QuitAsked.Next();
}

}  // namespace Quarro
