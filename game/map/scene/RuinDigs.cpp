#include "game/map/scene/RuinDigs.h"

#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/items/RuinItem.h"
#include "game/economy/FormulaDatabase.h"
#include "game/economy/ReactiveWalletExtensions.h"
#include "game/economy/shop/IShop.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/progress/MapProgressValidator.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/MapDeals.h"
#include "game/map/ui/MapUiModel.h"
#include "game/services/ads/RewardedVideo.h"
#include "game/services/analytics/AnalyticsEvent.h"

namespace Quarro {

using Corvane::Analytics::AnalyticsEvent;

constexpr int SecondsSavedByVideo = 30 * 60;

void RuinDigs::Construct(MapUiModel& ui, MapNavigationModel& navigation, ProgressModel& progress,
                         IWalletToolsetProvider& wallet, IShop& shop, MapDeals& deals) {
    _deals = &deals;
    _navigation = &navigation;
    _progress = &progress;
    _walletPromise = wallet.GetToolsetAsync();
    _shop = &shop;
    _disposables.Run(SellDigs(ui.StartRuin), "digging out ruins");
    // Restart digs that would take too long because their start time lies in the future. That happens if the
    // clock is set back while the game runs.
    Interval(1, TimeKind::Real)
        .Subscribe([this] {
            if (_progress->IsProgressAvailable()) RestartFutureDigs(*_progress->Stage().Value());
        })
        .AddTo(_disposables);
    ui.TEST_StartRuin
        .Subscribe([this](const std::shared_ptr<const RuinItem>& item) {
            // Start the dig first: merging accepts an earlier start time only for a dig in progress.
            _progress->MergeProgress(RuinProgressData::CreateStarted(item->ResourceId, item->Duration));
            _progress->MergeProgress(RuinProgressData::CreateFinished(item->ResourceId, item->Duration));
        })
        .AddTo(_disposables);
    ui.SpeedupRuinByCrystals
        .Subscribe(
            [this](const Selection& ruin) { _disposables.Run(FinishForCrystals(ruin), "digging faster"); })
        .AddTo(_disposables);
    ui.SpeedupRuinByVideo
        .Subscribe(
            [this](const Selection& ruin) { _disposables.Run(ShortenForVideo(ruin), "digging faster"); })
        .AddTo(_disposables);
}

Task<> RuinDigs::SellDigs(Stream<RuinPointer> requests) {
    IWalletToolset* wallet = co_await _walletPromise;
    // Only accepts ruins whose dig hasn't started yet: the player mustn't pay twice.
    auto isUntouched = [this](const RuinPointer& item) {
        return _progress->GetRuinProgress(item->ResourceId).State == RuinProgressStateEnum::Unknown;
    };
    auto price = [](const RuinPointer& item) { return item->Price; };
    (requests | Where(isUntouched) | ReactiveWalletExtensions::WhereWithdrawn(price, *wallet))
        .Subscribe(
            [this](const RuinPointer& item) { _deals->Close(MapDealEnum::StartRuin, item->ResourceId); })
        .AddTo(_disposables);
}

Task<> RuinDigs::FinishForCrystals(Selection ruin) {
    IWalletToolset* wallet = co_await _walletPromise;
    // The window may be out of date: the dig may be over, or already paid for.
    TimeSpan timeLeft = _progress->GetRuinProgress(ruin->Item->ResourceId).TimeLeft();
    if (timeLeft <= TimeSpan()) co_return SelectAgain(ruin);
    CurrencyAmount time = CurrencyAmount::Time(static_cast<int>(timeLeft.TotalSeconds()));
    if (wallet->Withdraw(FormulaDatabase::Convert(time, CurrencyEnum::Crystal))) {
        _deals->Close(MapDealEnum::FinishRuin, ruin->Item->ResourceId);
        SelectAgain(ruin);
    } else {
        _shop->Open().Execute();
    }
}

Task<> RuinDigs::ShortenForVideo(Selection ruin) {
    // Checks first, so that the player doesn't watch a video for nothing.
    if (_progress->GetRuinProgress(ruin->Item->ResourceId).TimeLeft() <= TimeSpan())
        co_return SelectAgain(ruin);
    bool isWatched = co_await Ads::WatchRewardedVideo();
    if (!isWatched) co_return;
    _progress->MergeProgress(_progress->GetRuinProgress(ruin->Item->ResourceId).Speedup(SecondsSavedByVideo));
    _progress->SaveNow();
    SelectAgain(ruin);
    AnalyticsEvent::RewardedAd(RewardedPlacement::Ruin);
}

void RuinDigs::SelectAgain(const Selection& ruin) {
    RuinSelectionData selection = *ruin;
    selection.Progress = _progress->GetRuinProgress(ruin->Item->ResourceId);
    _navigation->LatestSelectedRuin.Publish(std::make_shared<const RuinSelectionData>(std::move(selection)));
}

}  // namespace Quarro
