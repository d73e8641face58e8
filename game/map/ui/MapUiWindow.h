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
class UIManagerModel;

// The round buttons over the map. Whoever wants to leave the game from here is asked first.
class MapUiWindow : public ComponentOf<MapUiWindow, UiCanvas> {
public:
    static void Describe(Description<MapUiWindow>& fields);
    void Construct(MapManagerModel& model, UIManagerModel& windows, IBoostShopManager& boostShop,
                   ConfirmationDialogModel& confirmation, Device& device);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    Task<> OpenSettings();
    Task<> AskToQuit();

    // Opens the settings, as long as there is no home to go to.
    Ref<AdvancedButtonWrapper> _exitButton;
    Ref<AdvancedButtonWrapper> _boostsButton;

    MapManagerModel* _model = nullptr;
    UIManagerModel* _windows = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    Device* _device = nullptr;
    // One question at a time.
    Disposables _asking;
};

}  // namespace Quarro
