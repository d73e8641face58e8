#pragma once

#include "engine/flow/Task.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/meta/achievements/EventCounterModel.h"

namespace Quarro {

// Counts the gold and energy that the player earns and spends, and the ads that he watches for a reward.
// App-wide.
class AppEventsBinder {
public:
    void Construct(const EventCounterPromise& counters, IWalletToolsetProvider& wallets);

private:
    Task<> BindAsync(EventCounterPromise counters, IWalletToolsetProvider* wallets);
    void Bind(EventCounterModel& counters, const ReadOnlyProperty<CurrencyLimitedAmount>& balance);

    Disposables _disposables;
};

}  // namespace Quarro
