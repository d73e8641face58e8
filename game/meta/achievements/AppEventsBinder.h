#pragma once

#include "game/economy/inventory/IWalletToolset.h"
#include "game/meta/achievements/EventCounterModel.h"

namespace Quarro {

// Counts what the player earns, spends and watches, wherever that is. App-wide.
class AppEventsBinder {
public:
    void Construct(const EventCounterPromise& counters, IWalletToolsetProvider& wallets);

private:
    Task<> BindAsync(EventCounterPromise counters, IWalletToolsetProvider* wallets);

    Disposables _disposables;
};

}  // namespace Quarro
