#pragma once

#include "engine/flow/Task.h"
#include "game/ui/windows/UiCanvas.h"

namespace Engine {
class Device;
}

namespace Quarro {

class AdvancedButtonWrapper;
class ConfirmationDialogModel;
class IBoostShopManager;
class InputModel;
class MapManagerModel;
class MapNavigationModel;
class StageSelectionModel;

// The round buttons over the map. Keys get to them beyond its last place on the right, and go back to the
// left or by Escape. Whoever wants to leave the game from here is asked first.
class MapUiWindow : public ComponentOf<MapUiWindow, UiCanvas> {
public:
    static void Describe(Description<MapUiWindow>& fields);
    void Construct(MapManagerModel& model, IBoostShopManager& boostShop, StageSelectionModel& stages,
                   ConfirmationDialogModel& confirmation, Device& device, MapNavigationModel& navigation,
                   InputModel& input);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    void LetKeysIn(bool areChosen);
    void ReturnToMap();
    Task<> AskToQuit();

    // Leads home.
    Ref<AdvancedButtonWrapper> _exitButton;
    Ref<AdvancedButtonWrapper> _boostsButton;
    Ref<AdvancedButtonWrapper> _stageSelectionButton;
    Ref<UiRect> _purse;

    MapManagerModel* _model = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    Device* _device = nullptr;
    MapNavigationModel* _navigation = nullptr;
    InputModel* _input = nullptr;
    // While keys are here, the map stays where it is.
    Subscription _navigationBlock;
    Subscription _returning;
    // One question at a time.
    Disposables _asking;
};

}  // namespace Quarro
