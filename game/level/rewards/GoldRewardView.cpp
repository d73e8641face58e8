/*
 * Shows collected gold as a bar and, if there is a label, as a number out of the total. SetValue
 * passes the progress to the bar and sends the amount through ShowAmount, which remembers it as
 * the start of the next count.
 */
#include "game/level/rewards/GoldRewardView.h"

#include "engine/base/Format.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiLabel.h"

#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(GoldRewardView);

void GoldRewardView::Describe(Description<GoldRewardView>& fields) {
    fields.Require("ProgressBar", &GoldRewardView::_progressBar)
        .Add("AmountText", &GoldRewardView::_amountText)
        .Add("AmountFollowsBar", &GoldRewardView::_amountFollowsBar);
}

GradedProgressBar& GoldRewardView::InitializedBar() {
    _progressBar->Initialize();
    return *_progressBar;
}

void GoldRewardView::SetValue(const DropState::GoldData& data, bool isImmediate) {
    // A count that is still running would otherwise keep overwriting the new amount.
    _countTween.Kill();
    const auto amount = static_cast<float>(data.CollectedGold);
    auto show = [this, total = data.TotalGold](float shown) { ShowAmount(shown, total); };
    if (_amountFollowsBar && !isImmediate) {
        // Counting starts at the number now on display. If a count from 20 to 50 is replaced at
        // 35, the next one goes on from 35.
        _countTween = AnimateFrom(_shownAmount, amount, ProgressBar::FillSeconds, show).BoundTo(*this);
    } else {
        // Without `_amountFollowsBar`, the number jumps to its final value even when the bar is
        // animated.
        show(amount);
    }
    InitializedBar().SetProgress(data.GoldProgress, isImmediate);
}

void GoldRewardView::ShowAmount(float amount, int total) {
    _shownAmount = amount;
    if (_amountText) _amountText->SetText(Format("{0}<size=70%>/{1}</size>", std::lround(amount), total));
}

void GoldRewardView::ResetView() {
    _shownAmount = 0;
    InitializedBar().SetProgress(0, true);
}

}  // namespace Quarro
