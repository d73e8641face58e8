#include "game/level/rewards/GoldRewardView.h"

#include "engine/base/Format.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiLabel.h"

namespace Quarro {

REGISTER_COMPONENT(GoldRewardView);

void GoldRewardView::Describe(Description<GoldRewardView>& fields) {
    fields.Require("ProgressBar", &GoldRewardView::_progressBar)
        .Add("AmountText", &GoldRewardView::_amountText);
}

GradedProgressBar& GoldRewardView::Bar() {
    _progressBar->Initialize();
    return *_progressBar;
}

void GoldRewardView::SetValue(const DropState::GoldData& data, bool isImmediate) {
    if (_amountText)
        _amountText->SetText(Format("{0}<size=70%>/{1}</size>", data.CollectedGold, data.TotalGold));
    Bar().SetProgress(data.GoldProgress, isImmediate);
}

void GoldRewardView::ResetView() { Bar().SetProgress(0, true); }

}  // namespace Quarro
