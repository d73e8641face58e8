#pragma once

#include "game/app/values/SkipLevelOptionEnum.h"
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

// The base of windows that show the selected level: its pieces and gold, the boosts that the player takes
// along in his bag, and the buttons to play or skip it.
class LevelInfoWindowBase : public ComponentOf<LevelInfoWindowBase, UiCanvas> {
public:
    static void Describe(Description<LevelInfoWindowBase>& fields);

private:
    Property<bool> _isOpen;
    Property<bool> _canSkip;

protected:
    Command<> PlayCommand{_isOpen.AsReadOnly()};
    Command<> SkipCommand{_canSkip.AsReadOnly()};

    void BindButtons(MapUiModel& ui, MapNavigationModel& navigation);
    // Returns whether the level has any pieces besides gold, collected or not.
    bool ShowLevel(const LevelSelectionData& level, const LevelTranslationModel& levelTranslation);
    // Shows all boosts, the unlocked ones first, then empty slots up to `slots`.
    void ShowBag(const IBoostsToolset& boosts, int slots, IBoostShopManager& shop);
    virtual void UpdateSkipOffer(SkipLevelOptionEnum option, const CurrencyAmount& price);

    Ref<Corvane::SDK::Localization::FontLocalization> LevelTitle;
    Ref<BoostsInfoView> BoostsView;

private:
    Ref<AdvancedButtonWrapper> _playButton;
    Ref<AdvancedButtonWrapper> _skipButton;
    Ref<OptionalPriceTag> _playPrice;
    Ref<OptionalPriceTag> _skipPrice;
    // Shown on the skip button if the player must watch a video to skip the level.
    Ref<SceneObject> _skipAdsImage;
    Ref<CollectionView> _collectionView;
    Ref<GoldRewardView> _rewardView;
};

}  // namespace Quarro
