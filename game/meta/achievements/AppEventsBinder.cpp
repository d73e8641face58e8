#include "game/meta/achievements/AppEventsBinder.h"

#include "engine/flow/Operators.h"
#include "game/services/ads/AdsProxy.h"

namespace Quarro {

void AppEventsBinder::Construct(const EventCounterPromise& counters, IWalletToolsetProvider& wallets) {
    _disposables.Run(BindAsync(counters, &wallets), "counting what is earned and spent");
}

Task<> AppEventsBinder::BindAsync(EventCounterPromise promise, IWalletToolsetProvider* wallets) {
    EventCounterModel& counters = *co_await promise;
    IWalletToolset& wallet = *co_await wallets->GetToolsetAsync();
    for (CurrencyEnum currency : {CurrencyEnum::Gold, CurrencyEnum::Energy}) {
        Property<int>& earned = counters.CurrenciesEarnedDict.at(currency);
        Property<int>& spent = counters.CurrenciesSpentDict.at(currency);
        (wallet.GetCurrency(currency).AsStream() | Pairwise())
            .Subscribe([&earned, &spent](const Pair<CurrencyLimitedAmount>& balance) {
                int change = balance.Current.Amount - balance.Previous.Amount;
                if (change > 0) Increment(earned, change);
                if (change < 0) Increment(spent, -change);
            })
            .AddTo(_disposables);
    }
    Ads::AdsProxy::OnRewardedVideoResult()
        .Subscribe([&counters](const Ads::RewardedVideoResult& result) {
            if (result.Result == Ads::RewardedVideoResultEnum::Success) Increment(counters.AdsWatched);
        })
        .AddTo(_disposables);
}

}  // namespace Quarro
