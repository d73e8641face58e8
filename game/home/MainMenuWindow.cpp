#include "game/home/MainMenuWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/UiBindings.h"
#include "game/content/items/StagesDatabase.h"
#include "game/economy/shop/IBoostShopManager.h"
#include "game/editors/MainEditorModel.h"
#include "game/home/MainMenuSceneModel.h"
#include "game/input/SystemInputEnum.h"
#include "game/map/progress/StageSelectionManager.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(MainMenuWindow);

void MainMenuWindow::Describe(Description<MainMenuWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("PlayBuiltInDataButton", &MainMenuWindow::_playBuiltInDataButton)
        .Require("LocationsButton", &MainMenuWindow::_locationsButton)
        .Require("BoostsButton", &MainMenuWindow::_boostsButton)
        .Require("AchievementsButton", &MainMenuWindow::_achievementsButton)
        .Require("CollectionsButton", &MainMenuWindow::_collectionsButton)
        .Require("EditButton", &MainMenuWindow::_editButton)
        .Require("QuitButton", &MainMenuWindow::_quitButton);
}

void MainMenuWindow::Construct(MainMenuSceneModel& model, IBoostShopManager& boostShop,
                               StageSelectionModel& stages, AchievementsUiPromise& achievements,
                               MainEditorModel& editors) {
    _model = &model;
    BindTo(model.PlayProductionMap, *_playBuiltInDataButton).AddTo(UntilDestroyed);
    bool isChoice = StagesDatabase::Instance()->All().size() > 1;
    BindTo(isChoice ? stages.Open : model.PlayProductionMap, *_locationsButton).AddTo(UntilDestroyed);
    BindTo(boostShop.OpenShop(), *_boostsButton).AddTo(UntilDestroyed);
    UntilDestroyed.Run(BindAchievements(achievements), "showing the main menu");
    BindTo(model.ShowCollections, *_collectionsButton).AddTo(UntilDestroyed);
    BindTo(editors.OpenCatalogSelector, *_editButton).AddTo(UntilDestroyed);
    BindTo(model.Quit, *_quitButton).AddTo(UntilDestroyed);
    (model.UiVisible | Where([](bool isVisible) { return isVisible; }) | First())
        .Subscribe([this] { Contract->Open(); })
        .AddTo(UntilDestroyed);
}

Task<> MainMenuWindow::BindAchievements(AchievementsUiPromise achievements) {
    AchievementsUiModel* model = co_await achievements;
    BindTo(model->ShowWindow, *_achievementsButton).AddTo(UntilDestroyed);
}

void MainMenuWindow::ProcessSystemInput(SystemInputEnum command) {
    if (IsBack(command)) {
        _model->Quit.Execute();
    } else {
        Navigate(command);
    }
}

}  // namespace Quarro
