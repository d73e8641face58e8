#pragma once

#include "engine/flow/Task.h"
#include "game/meta/achievements/AchievementsUiModel.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class AdvancedButtonWrapper;
class CatalogDropdown;
class IBoostShopManager;
class ILevelCatalog;
class IReadonlyCatalogProvider;
class MainEditorModel;
class MainMenuSceneModel;
class StageDropdown;
class StageSelectionModel;

// The main menu, on the home screen.
class MainMenuWindow : public ComponentOf<MainMenuWindow, UiCanvas> {
public:
    static void Describe(Description<MainMenuWindow>& fields);
    void Construct(MainMenuSceneModel& model, IBoostShopManager& boostShop, StageSelectionModel& stages,
                   AchievementsUiPromise& achievements, MainEditorModel& editors,
                   IReadonlyCatalogProvider& catalogs);

    // Back asks whether to quit. The quit button is far from all the others: keys only reach it by going
    // right from "Play".
    void ProcessSystemInput(SystemInputEnum command) override;

private:
    Task<> BindAchievements(AchievementsUiPromise achievements);

    Task<> OfferCatalogs();
    // Lets the player choose a stage for the editors if there are several and he has made levels of his own.
    Task<> OfferStages(std::shared_ptr<ILevelCatalog> local);

    Ref<AdvancedButtonWrapper> _playBuiltInDataButton;
    Ref<AdvancedButtonWrapper> _locationsButton;
    Ref<AdvancedButtonWrapper> _boostsButton;
    Ref<AdvancedButtonWrapper> _achievementsButton;
    Ref<AdvancedButtonWrapper> _collectionsButton;
    Ref<AdvancedButtonWrapper> _settingsButton;
    Ref<AdvancedButtonWrapper> _editButton;
    Ref<AdvancedButtonWrapper> _quitButton;
    Ref<CatalogDropdown> _productionDropdown;
    Ref<CatalogDropdown> _tutorialDropdown;
    Ref<StageDropdown> _stageDropdown;

    MainMenuSceneModel* _model = nullptr;
};

}  // namespace Quarro
