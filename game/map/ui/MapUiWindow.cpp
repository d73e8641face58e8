#include "game/map/ui/MapUiWindow.h"

#include "engine/device/Device.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Canvas.h"
#include "game/app/UiBindings.h"
#include "game/economy/shop/IBoostShopManager.h"
#include "game/input/InputModel.h"
#include "game/input/SystemInputEnum.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/progress/StageSelectionManager.h"
#include "game/map/scene/MapManagerModel.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"

namespace Quarro {

REGISTER_COMPONENT(MapUiWindow);

void MapUiWindow::Describe(Description<MapUiWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("ExitButton", &MapUiWindow::_exitButton)
        .Require("BoostsButton", &MapUiWindow::_boostsButton)
        .Require("StageSelectionButton", &MapUiWindow::_stageSelectionButton)
        .Require("Purse", &MapUiWindow::_purse);
}

void MapUiWindow::Construct(MapManagerModel& model, IBoostShopManager& boostShop, StageSelectionModel& stages,
                            ConfirmationDialogModel& confirmation, Device& device,
                            MapNavigationModel& navigation, InputModel& input) {
    _model = &model;
    _confirmation = &confirmation;
    _device = &device;
    _navigation = &navigation;
    _input = &input;
    navigation.Purse = _purse;
    navigation.ExitButton = UiRect::Of(_exitButton->Object());
    BindTo(model.Exit, *_exitButton).AddTo(UntilDestroyed);
    BindTo(boostShop.OpenShop(), *_boostsButton).AddTo(UntilDestroyed);
    BindTo(stages.Open, *_stageSelectionButton).AddTo(UntilDestroyed);
    navigation.AreButtonsFocused.Subscribe([this](bool areFocused) { UpdateFocus(areFocused); })
        .AddTo(UntilDestroyed);
}

void MapUiWindow::UpdateFocus(bool areFocused) {
    Object().Need<Canvas>().TakesFocus = areFocused;
    _navigationBlock = areFocused ? _navigation->GetNavigationBlock() : Subscription();
    _returnSubscription.Dispose();
}

void MapUiWindow::ReturnToMap() {
    // Wait until the key is released. Otherwise it would move the map's view as well.
    _returnSubscription =
        (_input->Raw() | Where([](Vector2 push) { return push == Vector2(); }) | First()).Subscribe([this] {
            _navigation->AreButtonsFocused.Set(false);
            // The map may have grown to a new level meanwhile. If so, the view goes there.
            _navigation->ReclickInterestingCell.Execute();
        });
}

void MapUiWindow::ProcessSystemInput(SystemInputEnum command) {
    if (_navigation->AreButtonsFocused.Value()) {
        if (IsBack(command) || command == SystemInputEnum::NavigationLeft) return ReturnToMap();
        HandleFocusInput(command);
    } else if (command == SystemInputEnum::Ok) {
        _model->ScreenClick.Execute();
    }
    if (command == SystemInputEnum::ActionL1) _exitButton->Click();
    if (command == SystemInputEnum::ActionR1) _boostsButton->Click();
    if (command == SystemInputEnum::ActionR2) _stageSelectionButton->Click();
    if (command != SystemInputEnum::Escape) return;
    _pendingQuestion.Clear();
    _pendingQuestion.Run(QuitIfConfirmed(), "asking whether to quit");
}

Task<> MapUiWindow::QuitIfConfirmed() {
    using Corvane::SDK::Localization::TranslationManager;
    ConfirmationSettings question =
        ConfirmationSettings::YesNo(TranslationManager::GetTranslation("windows.common.quitquestion"), false);
    if (co_await _confirmation->Ask(question)) _device->QuitRequested.Next();
}

}  // namespace Quarro
