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

    void OnStarted() override;
    void ProcessSystemInput(SystemInputEnum command) override;

private:
    void BindNavigation(MapNavigationModel& navigation, MapBuilderModel& builder);
    void PlayHere();
    Task<> ShowPortal(Promise<IWalletToolset*> wallet);
    Task<> ShowLevels(Promise<IBoostsToolset*> boosts);

    Ref<AdvancedButtonWrapper> _prevLevelButton;
    Ref<AdvancedButtonWrapper> _nextLevelButton;
    // Gates and ruins have none: the map itself says what can be done there.
    std::vector<Ref<SceneObject>> _boards;
    // One of the two is seen on them.
    std::vector<Ref<SceneObject>> _levelView;
    Ref<PortalView> _portalView;

    MapManagerModel* _manager = nullptr;
    MapNavigationModel* _navigation = nullptr;
    const LevelTranslationModel* _levelTranslation = nullptr;
    ProgressModel* _progress = nullptr;
    IBoostsToolsetProvider* _boosts = nullptr;
    IBoostShopManager* _shop = nullptr;
    IWalletToolsetProvider* _wallet = nullptr;
    // What the player is at.
    Property<MapObjectEnum> _place{MapObjectEnum::Level};
};

}  // namespace Quarro
