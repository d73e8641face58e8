#pragma once

#include "engine/flow/Task.h"
#include "game/content/objects/MapObject.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/map/ui/LevelInfoWindowBase.h"

namespace Quarro {

class MapBuilderModel;
class MapManagerModel;
class PortalView;
class ProgressModel;
class UIManagerModel;

// Stands below a map where the player goes from level to level and to the portal, and shows where he is.
class LevelInfoAndNavigationWindow : public ComponentOf<LevelInfoAndNavigationWindow, LevelInfoWindowBase> {
public:
    static void Describe(Description<LevelInfoAndNavigationWindow>& fields);
    void Construct(MapUiModel& ui, MapNavigationModel& navigation, MapBuilderModel& builder,
                   LevelTranslationModel& levelTranslation, MapManagerModel& manager, ProgressModel& progress,
                   IBoostsToolsetProvider& boosts, IBoostShopManager& shop, IWalletToolsetProvider& wallet,
                   UIManagerModel& windows);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    void BindNavigation(MapNavigationModel& navigation, MapBuilderModel& builder);
    void PlayHere();
    Task<> ShowPortal(Promise<IWalletToolset*> wallet, ProgressModel& progress);
    Task<> ShowLevels(Promise<IBoostsToolset*> boosts, IBoostShopManager& shop,
                      MapNavigationModel& navigation, const LevelTranslationModel& levelTranslation);

    Ref<AdvancedButtonWrapper> _prevLevelButton;
    Ref<AdvancedButtonWrapper> _nextLevelButton;
    // Gates and ruins have none: the map itself says what can be done there.
    std::vector<Ref<SceneObject>> _boards;
    // One of the two is seen on them.
    std::vector<Ref<SceneObject>> _levelView;
    Ref<PortalView> _portalView;

    MapManagerModel* _manager = nullptr;
    MapNavigationModel* _navigation = nullptr;
    // What the player is at.
    Property<MapObjectEnum> _place{MapObjectEnum::Level};
};

}  // namespace Quarro
