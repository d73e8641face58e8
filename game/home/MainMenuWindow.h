#pragma once

#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class AdvancedButtonWrapper;
class IBoostShopManager;
class MainMenuSceneModel;
class StageSelectionModel;

// The menu at home.
class MainMenuWindow : public ComponentOf<MainMenuWindow, UiCanvas> {
public:
    static void Describe(Description<MainMenuWindow>& fields);
    void Construct(MainMenuSceneModel& model, IBoostShopManager& boostShop, StageSelectionModel& stages);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    Ref<AdvancedButtonWrapper> _playBuiltInDataButton;
    Ref<AdvancedButtonWrapper> _locationsButton;
    Ref<AdvancedButtonWrapper> _boostsButton;
    Ref<AdvancedButtonWrapper> _collectionsButton;
    Ref<AdvancedButtonWrapper> _quitButton;

    MainMenuSceneModel* _model = nullptr;
};

}  // namespace Quarro
