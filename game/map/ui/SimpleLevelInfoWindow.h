#pragma once

#include "engine/flow/Task.h"
#include "game/map/ui/LevelInfoWindowBase.h"

namespace Quarro {

// Shows the level that the player has tapped, on maps that he can drag (`MapNavigationTypeEnum::Free`). Other
// maps have the `LevelInfoAndNavigationWindow`.
class SimpleLevelInfoWindow : public ComponentOf<SimpleLevelInfoWindow, LevelInfoWindowBase> {
public:
    static void Describe(Description<SimpleLevelInfoWindow>& fields);
    void Construct(MapUiModel& ui, MapNavigationModel& navigation, LevelTranslationModel& levelTranslation,
                   IBoostsToolsetProvider& boosts, IBoostShopManager& shop);

    void OnStarted() override;
    void ProcessSystemInput(SystemInputEnum command) override;

private:
    void UpdateSkipOffer(SkipLevelOptionEnum option, const CurrencyAmount& price) override;
    Task<> BindSelectedLevel(Promise<IBoostsToolset*> boosts);
    // Fills the bag, widens it if there are more than four boosts, and centres it together with the panel.
    void FillAndPlaceBag(const IBoostsToolset& boosts);

    // Shortens the panel if there is only gold to find, and moves the buttons to match.
    void FitHeight(bool hasPieces);

    // The level's panel and the bag lie side by side in the middle of the screen.
    Ref<UiRect> _panel;
    Ref<UiRect> _bag;
    // Below the panel and the bag.
    Ref<UiRect> _buttons;
    Ref<SceneObject> _skipContainer;
    float _fullSizeHeight = 400;
    float _minimalHeight = 250;
    float _fullSizeButtonsPos = -265;
    float _minimalButtonsPos = -265;
    // The bag's width for four slots.
    float _smallBagWidth = 382;
    // The bag's width for six slots.
    float _largeBagWidth = 526;

    MapNavigationModel* _navigation = nullptr;
    const LevelTranslationModel* _levelTranslation = nullptr;
    IBoostsToolsetProvider* _boostsProvider = nullptr;
    IBoostShopManager* _shop = nullptr;
    // Whether a level was chosen while the window couldn't open, for instance because it was closing. If so,
    // the window reopens once it has closed.
    bool _shouldReopen = false;
};

}  // namespace Quarro
