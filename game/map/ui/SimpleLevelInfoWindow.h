#pragma once

#include "game/map/navigation/SelectionData.h"
#include "game/ui/windows/UiCanvas.h"

namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class AdvancedButtonWrapper;
class CollectionView;
class GoldRewardView;
class LevelTranslationModel;
class MapNavigationModel;
class MapUiModel;
class OptionalPriceTag;

// Shows the level that the player has tapped on a map that he drags: what is still to be found there, and the
// way in.
class SimpleLevelInfoWindow : public ComponentOf<SimpleLevelInfoWindow, UiCanvas> {
public:
    static void Describe(Description<SimpleLevelInfoWindow>& fields);
    void Construct(MapUiModel& ui, MapNavigationModel& navigation, LevelTranslationModel& levelTranslation);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    void Setup(const LevelSelectionData& level, const LevelTranslationModel& levelTranslation);

    Ref<Corvane::SDK::Localization::FontLocalization> _levelTitle;
    Ref<AdvancedButtonWrapper> _playButton;
    Ref<AdvancedButtonWrapper> _skipButton;
    Ref<OptionalPriceTag> _playPrice;
    Ref<OptionalPriceTag> _skipPrice;
    // Skipping takes a video.
    Ref<SceneObject> _skipAdsImage;
    Ref<CollectionView> _collectionView;
    Ref<GoldRewardView> _rewardView;

    // The newest choice; a window in motion opens when it has closed.
    bool _isWanted = false;
    Property<bool> _isOpen;
    Property<bool> _canSkip;
    Command<> _playCommand{_isOpen.AsReadOnly()};
    Command<> _skipCommand{_canSkip.AsReadOnly()};
};

}  // namespace Quarro
