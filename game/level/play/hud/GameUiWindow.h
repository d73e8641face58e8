#pragma once

#include "game/economy/inventory/IBoostsToolset.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class AdvancedButtonWrapper;
class BoostPanel;
class LevelManagerModel;
class LevelUiModel;
class MessengerButton;

// The window over a level while it is played: what the player has found, his boosts, and the buttons for
// pausing and for letters.
class GameUiWindow : public ComponentOf<GameUiWindow, UiCanvas> {
public:
    static void Describe(Description<GameUiWindow>& fields);
    void Construct(LevelUiModel& model, IBoostsToolsetProvider& boostsProvider,
                   LevelManagerModel& managerModel);

    void OnStarted() override;

    void Pause();
    void ProcessSystemInput(SystemInputEnum command) override;

private:
    Task<> ShowBoosts(Promise<IBoostsToolset*> boosts);

    // The buttons and the boost panel are optional.
    Ref<AdvancedButtonWrapper> _pauseButton;
    Ref<BoostPanel> _boostPanel;
    Ref<MessengerButton> _messengerButton;
    LevelUiModel* _model = nullptr;
    LevelManagerModel* _managerModel = nullptr;
    IBoostsToolsetProvider* _boostsProvider = nullptr;
};

}  // namespace Quarro
