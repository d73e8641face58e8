/*
 * Connects the buttons of the main menu to commands of the menu, shop, stage and editor models,
 * and offers dropdowns for the catalogs and the stage. The window holds no game logic: a button
 * only triggers a command, and `MainMenuScene` or another owner of the command acts on it. The
 * dropdowns are filled by coroutines, since the data they need may arrive later. The window opens
 * the first time `UiVisible` becomes true, independently of whether those coroutines have
 * finished.
 */
#include "game/home/MainMenuWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/World.h"
#include "engine/ui/FocusSystem.h"
#include "game/app/StreamOperators.h"
#include "game/app/UiBindings.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/content/items/StagesDatabase.h"
#include "game/economy/shop/IBoostShopManager.h"
#include "game/editors/MainEditorModel.h"
#include "game/home/CatalogDropdown.h"
#include "game/home/MainMenuSceneModel.h"
#include "game/home/StageDropdown.h"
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
        .Require("SettingsButton", &MainMenuWindow::_settingsButton)
        .Require("EditButton", &MainMenuWindow::_editButton)
        .Require("QuitButton", &MainMenuWindow::_quitButton)
        .Require("ProductionDropdown", &MainMenuWindow::_productionDropdown)
        .Require("TutorialDropdown", &MainMenuWindow::_tutorialDropdown)
        .Require("StageDropdown", &MainMenuWindow::_stageDropdown);
}

void MainMenuWindow::Construct(MainMenuSceneModel& model, IBoostShopManager& boostShop,
                               StageSelectionModel& stages, AchievementsUiPromise& achievements,
                               MainEditorModel& editors, IReadonlyCatalogProvider& catalogs) {
    // Has to be set before the coroutines below are started, because they read it.
    _model = &model;
    BindTo(model.PlayProductionMap, *_playBuiltInDataButton).AddTo(UntilDestroyed);
    bool hasSeveralStages = StagesDatabase::Instance()->All().size() > 1;
    // With a single stage there is nothing to select, so this button goes to the map just like
    // "Play".
    BindTo(hasSeveralStages ? stages.Open : model.PlayProductionMap, *_locationsButton).AddTo(UntilDestroyed);
    BindTo(boostShop.OpenShop(), *_boostsButton).AddTo(UntilDestroyed);
    UntilDestroyed.Run(BindAchievements(achievements), "showing the main menu");
    BindTo(model.ShowCollections, *_collectionsButton).AddTo(UntilDestroyed);
    BindTo(model.OpenSettingsEditor, *_settingsButton).AddTo(UntilDestroyed);
    BindTo(editors.OpenCatalogSelector, *_editButton).AddTo(UntilDestroyed);
    BindTo(model.Quit, *_quitButton).AddTo(UntilDestroyed);
    // One way only: the editors follow the stage chosen here, but a change to `SelectedStage`
    // doesn't come back to the menu.
    Subscribe(model.CurrentStage, editors.SelectedStage).AddTo(UntilDestroyed);
    UntilDestroyed.Run(OfferCatalogs(), "offering the game's catalogs");
    UntilDestroyed.Run(OfferStages(catalogs.Local().Value()), "looking for the player's own levels");
    (model.UiVisible | Where([](bool isVisible) { return isVisible; }) | First())
        .Subscribe([this] { Contract->Open(); })
        .AddTo(UntilDestroyed);
}

// The button gets its command only once the achievements model exists. The promise is taken by
// value so that it outlives the call that started the coroutine.
Task<> MainMenuWindow::BindAchievements(AchievementsUiPromise achievements) {
    AchievementsUiModel* model = co_await achievements;
    BindTo(model->ShowWindow, *_achievementsButton).AddTo(UntilDestroyed);
}

Task<> MainMenuWindow::OfferCatalogs() {
    const std::shared_ptr<const CatalogSettings> settings = CatalogSettings::Instance();
    // Works on a copy, so the shared settings keep their own sets. The demo catalogs come first:
    // with one demo and two production catalogs, the demo is option 0 and the others are options 1
    // and 2.
    CatalogSettings::CatalogSet playableCatalogs = settings->DemoSet;
    playableCatalogs.insert(playableCatalogs.end(), settings->ProductionSet.begin(),
                            settings->ProductionSet.end());
    // `Configure` selects the current catalog once, when it is called. Called while the property
    // is still null, it would find no match and show no selection.
    co_await First(_model->ProductionCatalog | WhereNotNull());
    _productionDropdown->Configure(_model->ProductionCatalog, std::move(playableCatalogs));
    // The two waits run one after the other, so the tutorial dropdown isn't set up until the
    // production catalog is known.
    co_await First(_model->TutorialCatalog | WhereNotNull());
    _tutorialDropdown->Configure(_model->TutorialCatalog, settings->TutorialSet);
}

Task<> MainMenuWindow::OfferStages(std::shared_ptr<ILevelCatalog> local) {
    // Hidden while the player's levels are being looked up, so it doesn't appear and then vanish.
    // It stays hidden if there turns out to be nothing to offer.
    _stageDropdown->Object().SetActive(false);
    const std::vector<LevelMeta> levels = co_await local->GetListAsync();
    if (levels.empty() || StagesDatabase::Instance()->All().size() < 2) co_return;
    // `StageDropdown::Configure` reads the id of the current stage, so there must be one by then.
    co_await First(_model->CurrentStage | WhereNotNull());
    _stageDropdown->Configure(_model->CurrentStage);
    _stageDropdown->Object().SetActive(true);
}

void MainMenuWindow::ProcessSystemInput(SystemInputEnum command) {
    auto& focus = GetWorld().System<FocusSystem>();
    Selectable& quit = _quitButton->Button();
    // Back triggers the same command as the quit button, so both lead to the same question.
    if (IsBack(command)) {
        _model->Quit.Execute();
    } else if (command == SystemInputEnum::NavigationRight && quit.CanBeFocused() &&
               focus.Selected() == &_playBuiltInDataButton->Button()) {
        // Moves the focus by hand for this one step. If "Play" isn't selected or the quit button
        // can't take the focus, the key gets the normal focus handling below.
        focus.Select(&quit);
    } else {
        HandleFocusInput(command);
    }
}

}  // namespace Quarro
