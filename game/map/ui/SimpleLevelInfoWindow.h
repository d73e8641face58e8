#pragma once

#include "engine/flow/Task.h"
#include "game/economy/inventory/IBoostsToolset.h"
#include "game/map/navigation/SelectionData.h"
#include "game/ui/windows/UiCanvas.h"

namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class AdvancedButtonWrapper;
class BoostsInfoView;
class CollectionView;
class GoldRewardView;
class IBoostShopManager;
class LevelTranslationModel;
class MapNavigationModel;
class MapUiModel;
class OptionalPriceTag;

// Shows the level that the player has tapped on a map that he drags: what is still to be found there, the bag
// that he takes along, and the way in.
class SimpleLevelInfoWindow : public ComponentOf<SimpleLevelInfoWindow, UiCanvas> {
public:
    static void Describe(Description<SimpleLevelInfoWindow>& fields);
    void Construct(MapUiModel& ui, MapNavigationModel& navigation, LevelTranslationModel& levelTranslation,
                   IBoostsToolsetProvider& boosts, IBoostShopManager& shop);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    Task<> Bind(Promise<IBoostsToolset*> boosts, IBoostShopManager& shop, MapNavigationModel& navigation,
                const LevelTranslationModel& levelTranslation);
    void Setup(const LevelSelectionData& level, const LevelTranslationModel& levelTranslation);
    // Unlocked ones first, in a bag that is large enough.
    void ShowBag(const IBoostsToolset& boosts, IBoostShopManager& shop);

    Ref<Corvane::SDK::Localization::FontLocalization> _levelTitle;
    Ref<AdvancedButtonWrapper> _playButton;
    Ref<AdvancedButtonWrapper> _skipButton;
    Ref<OptionalPriceTag> _playPrice;
    Ref<OptionalPriceTag> _skipPrice;
    // Skipping takes a video.
    Ref<SceneObject> _skipAdsImage;
    Ref<CollectionView> _collectionView;
    Ref<GoldRewardView> _rewardView;
    Ref<BoostsInfoView> _boostsView;
    // They lie side by side in the middle of the screen.
    Ref<UiRect> _levelInfoPlacement;
    Ref<UiRect> _bagPlacement;
    // Width for four slots, and for six.
    float _minBagSize = 382;
    float _maxBagSize = 526;

    // The newest choice; a window in motion opens when it has closed.
    bool _isWanted = false;
    Property<bool> _isOpen;
    Property<bool> _canSkip;
    Command<> _playCommand{_isOpen.AsReadOnly()};
    Command<> _skipCommand{_canSkip.AsReadOnly()};
};

}  // namespace Quarro
