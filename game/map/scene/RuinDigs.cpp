#include "game/map/scene/RuinDigs.h"

#include "engine/flow/Operators.h"
#include "game/content/items/RuinItem.h"
#include "game/economy/FormulaDatabase.h"
#include "game/economy/shop/IShop.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/RewardedVideo.h"
#include "game/map/ui/MapUiModel.h"
#include "game/services/analytics/AnalyticsEvent.h"

namespace Quarro {

using Corvane::Analytics::AnalyticsEvent;

constexpr int VideoSavesSeconds = 30 * 60;

void RuinDigs::Construct(MapUiModel& ui, MapNavigationModel& navigation, ProgressModel& progress,
                         IWalletToolsetProvider& wallet, IShop* shop) {
    _navigation = &navigation;
    _progress = &progress;
    _wallet = wallet.GetToolsetAsync();
    _shop = shop;
    ui.StartRuin
        .Subscribe([this](const std::shared_ptr<const RuinItem>& item) {
            _starting.Clear();
            _starting.Run(Start(item), "digging out a ruin");
        })
        .AddTo(_disposables);
    ui.TEST_StartRuin
        .Subscribe([this](const std::shared_ptr<const RuinItem>& item) {
            _progress->MergeProgress(RuinProgressData::CreateFinished(item->ResourceId, item->Duration));
        })
        .AddTo(_disposables);
    ui.SpeedupRuinByCrystals
        .Subscribe(
            [this](const Selection& ruin) { _disposables.Run(SpeedupByCrystals(ruin), "digging faster"); })
        .AddTo(_disposables);
    ui.SpeedupRuinByVideo
        .Subscribe(
            [this](const Selection& ruin) { _disposables.Run(SpeedupByVideo(ruin), "digging faster"); })
        .AddTo(_disposables);
}

Task<> RuinDigs::Start(std::shared_ptr<const RuinItem> item) {
    // Nobody pays twice.
    if (_progress->GetRuinProgress(item->ResourceId).State != RuinProgressStateEnum::Unknown) co_return;
    IWalletToolset* wallet = co_await _wallet;
    if (!co_await First(wallet->ObservableWithdraw(item->Price))) co_return;
    _progress->MergeProgress(RuinProgressData::CreateStarted(item->ResourceId, item->Duration));
}

Task<> RuinDigs::SpeedupByCrystals(Selection ruin) {
    int secondsLeft = static_cast<int>(ruin->Progress.TimeLeft().TotalSeconds());
    CurrencyAmount price = FormulaDatabase::Convert(CurrencyAmount::Time(secondsLeft), CurrencyEnum::Crystal);
    IWalletToolset* wallet = co_await _wallet;
    if (wallet->Withdraw(price)) {
        Change(ruin, RuinProgressData::CreateFinished(ruin->Item->ResourceId, ruin->Item->Duration));
    } else if (_shop) {
        _shop->Open().Execute();
    }
}

Task<> RuinDigs::SpeedupByVideo(Selection ruin) {
    if (!co_await WatchRewardedVideo()) co_return;
    Change(ruin, ruin->Progress.Speedup(VideoSavesSeconds));
    AnalyticsEvent::RewardedAd(RewardedPlacement::Ruin);
}

void RuinDigs::Change(const Selection& ruin, const RuinProgressData& progress) {
    _progress->MergeProgress(progress);
    RuinSelectionData changed = *ruin;
    changed.Progress = _progress->GetRuinProgress(progress.Id);
    _navigation->LatestSelectedRuin.Publish(std::make_shared<const RuinSelectionData>(std::move(changed)));
}

}  // namespace Quarro
