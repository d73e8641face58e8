#include "game/economy/inventory/WalletToolsetProvider.h"

#include "game/economy/inventory/InventoryManager.h"
#include "game/economy/inventory/WalletToolset.h"

namespace Quarro {

WalletToolsetProvider::WalletToolsetProvider() = default;
WalletToolsetProvider::~WalletToolsetProvider() = default;

void WalletToolsetProvider::Construct(InventoryManager& inventory, CurrencyConverterModel& converter,
                                      EnergySettings& energySettings, AppModel& app, Device& device,
                                      ProgressModel& progress) {
    _disposables.Run(MakeWallet(inventory, converter, energySettings, app, device, progress),
                     "making the wallet");
}

Task<> WalletToolsetProvider::MakeWallet(InventoryManager& inventory, CurrencyConverterModel& converter,
                                         EnergySettings& energySettings, AppModel& app, Device& device,
                                         ProgressModel& progress) {
    try {
        InventoryModel* model = co_await inventory.GetModelAsync();
        _wallet = std::make_unique<WalletToolset>(*model, energySettings, converter, app, device, progress);
        _toolset.Set(_wallet.get());
    } catch (...) {
        _toolset.Fail(std::current_exception());
    }
}

}  // namespace Quarro
