/*
 * Waits for the inventory's model, builds the wallet on it and then hands the wallet to whoever
 * awaits the toolset promise. If either step throws, the promise fails with the same exception, so
 * waiting code learns of it.
 */
#include "game/economy/inventory/WalletToolsetProvider.h"

#include "game/economy/inventory/InventoryManager.h"
#include "game/economy/inventory/WalletToolset.h"

namespace Quarro {

// Defined here because destroying the `unique_ptr` needs the complete WalletToolset, which the
// header only forward-declares.
WalletToolsetProvider::WalletToolsetProvider() = default;
WalletToolsetProvider::~WalletToolsetProvider() = default;

void WalletToolsetProvider::Construct(InventoryManager& inventory, CurrencyConverterModel& converter,
                                      EnergySettings& energySettings, AppModel& app, Device& device,
                                      IStageStars& stars) {
    _disposables.Run(MakeWallet(inventory, converter, energySettings, app, device, stars),
                     "making the wallet");
}

Task<> WalletToolsetProvider::MakeWallet(InventoryManager& inventory, CurrencyConverterModel& converter,
                                         EnergySettings& energySettings, AppModel& app, Device& device,
                                         IStageStars& stars) {
    try {
        InventoryModel* model = co_await inventory.GetModelAsync();
        _wallet = std::make_unique<WalletToolset>(*model, energySettings, converter, app, device, stars);
        // The promise carries a raw pointer while `_wallet` keeps the ownership, so `_wallet` must
        // be set first.
        _toolsetPromise.Set(_wallet.get());
    } catch (...) {
        _toolsetPromise.Fail(std::current_exception());
    }
}

}  // namespace Quarro
