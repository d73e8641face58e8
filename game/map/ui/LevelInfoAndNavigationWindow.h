#pragma once

#include "engine/flow/Task.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/map/ui/LevelInfoWindowBase.h"

namespace Quarro {

class MapManagerModel;
class PortalView;
class ProgressModel;
class UIManagerModel;

// Stands below a map where the player goes from level to level and to the portal, and shows where he is.
class LevelInfoAndNavigationWindow : public ComponentOf<LevelInfoAndNavigationWindow, LevelInfoWindowBase> {
public:
    static void Describe(Description<LevelInfoAndNavigationWindow>& fields);
    void Construct(MapUiModel& ui, MapNavigationModel& navigation, LevelTranslationModel& levelTranslation,
                   MapManagerModel& manager, ProgressModel& progress, IBoostsToolsetProvider& boosts,
                   IBoostShopManager& shop, IWalletToolsetProvider& wallet, UIManagerModel& windows);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    void BindNavigation(MapNavigationModel& navigation);
    Task<> ShowPortal(Promise<IWalletToolset*> wallet, ProgressModel& progress);
    Task<> ShowLevels(Promise<IBoostsToolset*> boosts, IBoostShopManager& shop,
                      MapNavigationModel& navigation, const LevelTranslationModel& levelTranslation);

    Ref<AdvancedButtonWrapper> _prevLevelButton;
    Ref<AdvancedButtonWrapper> _nextLevelButton;
    // One of the two is seen.
    std::vector<Ref<SceneObject>> _levelView;
    Ref<PortalView> _portalView;

    MapManagerModel* _manager = nullptr;
    Property<bool> _isAtPortal;
};

}  // namespace Quarro
