/*
 * Feeds the counters for currencies and ads from the wallet and the ad results. Binding waits for
 * the loaded counters and then for the wallet. Changes in a balance before that point aren't
 * counted.
 */
#include "game/meta/achievements/AppEventsBinder.h"

#include "engine/flow/Operators.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/services/ads/AdsProxy.h"

namespace Quarro {

void AppEventsBinder::Construct(const EventCounterPromise& counters, IWalletToolsetProvider& wallets) {
    _disposables.Run(BindAsync(counters, &wallets), "counting what is earned and spent");
}

// The promise is taken by value, so the coroutine keeps its own copy while it is suspended.
Task<> AppEventsBinder::BindAsync(EventCounterPromise promise, IWalletToolsetProvider* wallets) {
    EventCounterModel* counters = co_await promise;
    IWalletToolset* wallet = co_await wallets->GetToolsetAsync();
    Bind(*counters, wallet->GetCurrency(CurrencyEnum::Gold));
    Bind(*counters, wallet->GetCurrency(CurrencyEnum::Energy));
    Ads::AdsProxy::OnRewardedVideoResult()
        .Subscribe([counters](const Ads::RewardedVideoResult& result) {
            if (result.Result == Ads::RewardedVideoResultEnum::Success) Increment(counters->AdsWatched);
        })
        .AddTo(_disposables);
}

void AppEventsBinder::Bind(EventCounterModel& counters,
                           const ReadOnlyProperty<CurrencyLimitedAmount>& balance) {
    // This throws if the currency has no counter. EventCounterModel::Validate creates them before
    // the promise is set.
    Property<int>& earnedCounter = counters.CurrenciesEarnedDict.at(balance.Value().Currency);
    Property<int>& spentCounter = counters.CurrenciesSpentDict.at(balance.Value().Currency);
    (balance.AsStream() | Pairwise())
        .Subscribe([&earnedCounter, &spentCounter](const Pair<CurrencyLimitedAmount>& pair) {
            // The first balance has no predecessor, so it isn't counted as earned. Going from 100
            // to 70 adds 30 to the spent counter, and from 70 to 120 adds 50 to the earned one.
            int change = pair.Current.Amount - pair.Previous.Amount;
            if (change > 0) Increment(earnedCounter, change);
            if (change < 0) Increment(spentCounter, -change);
        })
        .AddTo(_disposables);
}

}  // namespace Quarro
