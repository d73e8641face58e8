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

// The panel at the bottom of the screen, on maps where the player steps from level to level. Shows the
// selected level or portal, and has buttons that select the previous or next object.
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
    // Animates the panel to the height that suits the selected level or portal.
    void FitHeight();
    void ProcessOk();
    Task<> BindPanelContent(Promise<IWalletToolset*> walletPromise);
    Task<> BindSelectedLevel(Promise<IBoostsToolset*> boosts);

    Ref<AdvancedButtonWrapper> _prevLevelButton;
    Ref<AdvancedButtonWrapper> _nextLevelButton;
    // Hidden while a gate or ruin is selected: `MapActionHint` then shows what Enter does.
    std::vector<Ref<SceneObject>> _panelAndBag;
    // The panel's content: `_levelViews` for a level, `_portalView` for the portal.
    std::vector<Ref<SceneObject>> _levelViews;
    Ref<PortalView> _portalView;
    Ref<CanvasGroup> _levelButtonsGroup;
    Ref<CanvasGroup> _skipCanvasGroup;
    Ref<UiRect> _panel;
    float _fullSizeHeight = 400;
    // The panel's height for levels with only gold to find.
    float _minimalHeight = 250;
    float _portalHeight = 320;

    MapManagerModel* _manager = nullptr;
    MapNavigationModel* _navigation = nullptr;
    const LevelTranslationModel* _levelTranslation = nullptr;
    ProgressModel* _progress = nullptr;
    IBoostsToolsetProvider* _boostsProvider = nullptr;
    IBoostShopManager* _shop = nullptr;
    IWalletToolsetProvider* _walletProvider = nullptr;
    // The kind of the object that was selected last.
    Property<MapObjectEnum> _selectedKind{MapObjectEnum::Level};
    bool _hasPieces = true;

    Tween _levelButtonsTween;
    Tween _skipTween;
    Tween _heightTween;
};

}  // namespace Quarro
