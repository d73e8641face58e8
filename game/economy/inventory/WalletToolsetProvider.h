/*
 * Owns the wallet and starts its asynchronous creation in Construct; users get a plain pointer to
 * it through the promise of the base class.
 */
#pragma once

#include "engine/flow/Disposables.h"
#include "game/economy/inventory/IWalletToolset.h"

#include <memory>

namespace Engine {
class Device;
}

namespace Quarro {

class AppModel;
class CurrencyConverterModel;
class EnergySettings;
class IStageStars;
class InventoryManager;
class WalletToolset;

// Creates the wallet once the inventory is loaded. App-wide.
class WalletToolsetProvider : public IWalletToolsetProvider {
public:
    WalletToolsetProvider();
    ~WalletToolsetProvider();
    void Construct(InventoryManager& inventory, CurrencyConverterModel& converter,
                   EnergySettings& energySettings, AppModel& app, Device& device, IStageStars& stars);

private:
    Task<> MakeWallet(InventoryManager& inventory, CurrencyConverterModel& converter,
                      EnergySettings& energySettings, AppModel& app, Device& device, IStageStars& stars);

    // Members are destroyed in reverse order, so `_disposables`, which holds the running
    // MakeWallet, goes before the wallet that this task sets.
    std::unique_ptr<WalletToolset> _wallet;
    Disposables _disposables;
};

}  // namespace Quarro
