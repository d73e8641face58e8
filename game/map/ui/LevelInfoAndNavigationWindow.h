#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Task.h"
#include "game/content/objects/MapObject.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/map/ui/LevelInfoWindowBase.h"

namespace Engine {
class CanvasGroup;
}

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
    void BindButtonGroups(MapUiModel& ui);
    // The board is as high as what it says of a level, or of the portal.
    void FitHeight();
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
    Ref<CanvasGroup> _levelButtonsGroup;
    Ref<CanvasGroup> _skipCanvasGroup;
    Ref<UiRect> _levelInfoPlacement;
    float _fullSizeHeight = 400;
    // Where there is only gold to find.
    float _minimalHeight = 250;
    float _portalHeight = 320;

    MapManagerModel* _manager = nullptr;
    MapNavigationModel* _navigation = nullptr;
    const LevelTranslationModel* _levelTranslation = nullptr;
    ProgressModel* _progress = nullptr;
    IBoostsToolsetProvider* _boosts = nullptr;
    IBoostShopManager* _shop = nullptr;
    IWalletToolsetProvider* _wallet = nullptr;
    // What the player is at.
    Property<MapObjectEnum> _place{MapObjectEnum::Level};
    bool _hasPieces = true;

    Tween _levelButtonsMotion;
    Tween _skipMotion;
    Tween _heightMotion;
};

}  // namespace Quarro
