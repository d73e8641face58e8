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
    // Empty, at once.
    void ResetView();

    // A star was won: which one, from 0 on.
    Subject<int>& OnStar() { return _progressBar->OnGradeReached; }

private:
    GradedProgressBar& Bar();
    void ShowAmount(float amount, int total);

    Ref<GradedProgressBar> _progressBar;
    // Optional.
    Ref<UiLabel> _amountText;
    // The number grows as the bar fills. Whoever plays wants to know at once.
    bool _amountFollowsBar = false;
    // What the number says now, or is about to say.
    float _amount = 0;
    Tween _counting;
};

}  // namespace Quarro
