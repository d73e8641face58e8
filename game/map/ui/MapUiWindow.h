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

// The round buttons beside the map, and the purse. With keys, the player gets to the buttons by going right
// from the map's last object, and returns with Left or Escape. Back on a map that he can drag around, Escape
// asks whether to quit the game.
class MapUiWindow : public ComponentOf<MapUiWindow, UiCanvas> {
public:
    static void Describe(Description<MapUiWindow>& fields);
    void Construct(MapManagerModel& model, IBoostShopManager& boostShop, StageSelectionModel& stages,
                   ConfirmationDialogModel& confirmation, Device& device, MapNavigationModel& navigation,
                   InputModel& input);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    void UpdateFocus(bool areFocused);
    void ReturnToMap();
    Task<> QuitIfConfirmed();

    // Leads to the home screen.
    Ref<AdvancedButtonWrapper> _exitButton;
    Ref<AdvancedButtonWrapper> _boostsButton;
    Ref<AdvancedButtonWrapper> _stageSelectionButton;
    Ref<UiRect> _purse;

    MapManagerModel* _model = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    Device* _device = nullptr;
    MapNavigationModel* _navigation = nullptr;
    InputModel* _input = nullptr;
    // Keeps the map in place while keys control the buttons.
    Subscription _navigationBlock;
    Subscription _returnSubscription;
    // Asks whether to quit the game. Asking again replaces the open question.
    Disposables _pendingQuestion;
};

}  // namespace Quarro
