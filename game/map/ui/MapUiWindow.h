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
class MapManagerModel;
class StageSelectionModel;

// The round buttons over the map. Whoever wants to leave the game from here is asked first.
class MapUiWindow : public ComponentOf<MapUiWindow, UiCanvas> {
public:
    static void Describe(Description<MapUiWindow>& fields);
    void Construct(MapManagerModel& model, IBoostShopManager& boostShop, StageSelectionModel& stages,
                   ConfirmationDialogModel& confirmation, Device& device);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    Task<> AskToQuit();

    // Leads home.
    Ref<AdvancedButtonWrapper> _exitButton;
    Ref<AdvancedButtonWrapper> _boostsButton;
    Ref<AdvancedButtonWrapper> _stageSelectionButton;

    MapManagerModel* _model = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    Device* _device = nullptr;
    // One question at a time.
    Disposables _asking;
};

}  // namespace Quarro
