#pragma once

#include "engine/flow/Task.h"
#include "game/meta/achievements/AchievementsUiModel.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class AdvancedButtonWrapper;
class IBoostShopManager;
class MainEditorModel;
class MainMenuSceneModel;
class StageSelectionModel;

// The menu at home.
class MainMenuWindow : public ComponentOf<MainMenuWindow, UiCanvas> {
public:
    static void Describe(Description<MainMenuWindow>& fields);
    void Construct(MainMenuSceneModel& model, IBoostShopManager& boostShop, StageSelectionModel& stages,
                   AchievementsUiPromise& achievements, MainEditorModel& editors);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    Task<> BindAchievements(AchievementsUiPromise achievements);

    Ref<AdvancedButtonWrapper> _playBuiltInDataButton;
    Ref<AdvancedButtonWrapper> _locationsButton;
    Ref<AdvancedButtonWrapper> _boostsButton;
    Ref<AdvancedButtonWrapper> _achievementsButton;
    Ref<AdvancedButtonWrapper> _collectionsButton;
    Ref<AdvancedButtonWrapper> _editButton;
    Ref<AdvancedButtonWrapper> _quitButton;

    MainMenuSceneModel* _model = nullptr;
};

}  // namespace Quarro
