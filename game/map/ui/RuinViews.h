#pragma once

#include "engine/flow/Disposables.h"
#include "engine/ui/UiElement.h"
#include "game/map/navigation/SelectionData.h"

namespace Engine {
class UiImage;
class UiLabel;
}  // namespace Engine

namespace Quarro {

// Shows how far a ruin is dug out, how long it still takes, and what it costs to finish at once.
class ProgressView : public ComponentOf<ProgressView, UiElement> {
public:
    static void Describe(Description<ProgressView>& fields);
    void Setup(const RuinSelectionData& ruin);

    void OnDisabled() override { _timers.Clear(); }

private:
    void UpdateProgress(const RuinProgressData& progress, int duration);

    Ref<UiImage> _picture;
    Ref<UiRect> _progressFg;
    Ref<UiLabel> _timerText;
    Ref<UiLabel> _priceText;
    Disposables _timers;
};

// Shows the reward for digging out a ruin, and the price.
class RewardView : public ComponentOf<RewardView, UiElement> {
public:
    static void Describe(Description<RewardView>& fields);
    void Setup(const RuinSelectionData& ruin);

private:
    Ref<UiImage> _picture;
    Ref<UiImage> _rewardTemplate;
    Ref<UiLabel> _startPriceText;
    std::vector<Ref<UiImage>> _rewardObjects;
};

}  // namespace Quarro
