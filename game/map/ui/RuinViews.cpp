/*
 * Fills the two halves of the ruin window: the progress of a dig and the offer to start one.
 * `ProgressView` refreshes itself every second from a copy of the ruin's progress until it is
 * disabled or set up again; after being disabled it needs a new `Setup` to tick. `RewardView` is
 * filled once per `Setup` and reuses its reward icons between ruins.
 */
#include "game/map/ui/RuinViews.h"

#include "engine/flow/Operators.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiLabel.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/items/CurrencyDatabase.h"
#include "game/content/items/RuinItem.h"
#include "game/economy/FormulaDatabase.h"
#include "game/economy/TextExtensions.h"
#include "game/services/localization/TimeUtils.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ProgressView);
REGISTER_COMPONENT(RewardView);

void ProgressView::Describe(Description<ProgressView>& fields) {
    fields.Require("Picture", &ProgressView::_picture)
        .Require("ProgressFg", &ProgressView::_progressFg)
        .Require("TimerText", &ProgressView::_timerText)
        .Require("PriceText", &ProgressView::_priceText);
}

void ProgressView::Setup(const RuinSelectionData& ruin) {
    _timers.Clear();
    _picture->SetSprite(ruin.Item->Icon.TryLoad());
    // Captures copies, because the timer outlives the `ruin` reference.
    auto update = [this, progress = ruin.Progress, duration = ruin.Item->Duration] {
        UpdateProgress(progress, duration);
    };
    update();
    Interval(1, TimeKind::Real).Subscribe(update).AddTo(_timers);
}

void ProgressView::UpdateProgress(const RuinProgressData& progress, int duration) {
    int seconds = static_cast<int>(progress.TimeLeft().TotalSeconds());
    // With 150 of 600 seconds left the fraction is 0.25, so the bar ends at 0.75. A duration of 0
    // gives a full bar. The clamp below keeps the bar within its frame if the time left is
    // negative or exceeds the duration.
    float fractionLeft = duration > 0 ? static_cast<float>(seconds) / static_cast<float>(duration) : 0;
    _progressFg->SetAnchors({0, 0}, {1 - std::clamp(fractionLeft, 0.0f, 1.0f), 1});
    _timerText->SetText(Corvane::SDK::Utils::TimeUtils::ToShortString(seconds));
    TextExtensions::SetCurrency(
        *_priceText, FormulaDatabase::Convert(CurrencyAmount::Time(seconds), CurrencyEnum::Crystal));
}

void RewardView::Describe(Description<RewardView>& fields) {
    fields.Require("Picture", &RewardView::_picture)
        .Require("RewardTemplate", &RewardView::_rewardTemplate)
        .Require("StartPriceText", &RewardView::_startPriceText);
}

void RewardView::Setup(const RuinSelectionData& ruin) {
    _picture->SetSprite(ruin.Item->Icon.TryLoad());
    const std::vector<CurrencyAmount>& price = ruin.Item->Price;
    _startPriceText->Object().SetActive(!price.empty());
    // Only the first currency of the price is shown. An empty price has no front element, so the
    // label is hidden instead.
    if (!price.empty()) TextExtensions::SetCurrency(*_startPriceText, price.front());

    SceneObject& pattern = _rewardTemplate->Object();
    // The template only serves as a pattern and stays hidden; the icons on show are its copies.
    pattern.SetActive(false);
    const std::vector<CurrencyAmount>& reward = ruin.Item->Reward;
    while (_rewardObjects.size() < reward.size())
        _rewardObjects.push_back(pattern.Parent()->Adopt(CopyOf(pattern)).Need<UiImage>());
    // The pool never shrinks. After a ruin with three rewards, one with a single reward shows the
    // first icon and hides the other two.
    for (std::size_t i = 0; i < _rewardObjects.size(); ++i) {
        _rewardObjects[i]->Object().SetActive(i < reward.size());
        if (i < reward.size())
            _rewardObjects[i]->SetSprite(CurrencyDatabase::Instance()->GetSprite(reward[i].Currency));
    }
}

}  // namespace Quarro
