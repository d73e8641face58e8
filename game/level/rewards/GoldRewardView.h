#pragma once

#include "game/level/rewards/DropState.h"
#include "game/ui/rewards/GradedProgressBar.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

// How much of a level's gold the player has: a number and a bar with three stars.
class GoldRewardView : public ComponentOf<GoldRewardView, UiElement> {
public:
    static void Describe(Description<GoldRewardView>& fields);

    void SetValue(const DropState::GoldData& data, bool isImmediate);
    // How full the bar is, from 0 to 1.
    float Progress() const { return _progressBar->ProgressBarValue(); }
    // Empties the bar at once, so that the next `SetValue` fills it from the start.
    void ResetView();

    // Sent when a star lights up as the bar fills, with the star's index from 0 to 2.
    Subject<int>& OnStar() { return _progressBar->OnGradeReached; }

private:
    GradedProgressBar& InitializedBar();
    void ShowAmount(float amount, int total);

    Ref<GradedProgressBar> _progressBar;
    // Optional.
    Ref<UiLabel> _amountText;
    // Whether the number counts up with the bar, as in the result window. If false, it changes at once.
    bool _amountFollowsBar = false;
    // The number that is shown, before rounding.
    float _shownAmount = 0;
    Tween _countTween;
};

}  // namespace Quarro
