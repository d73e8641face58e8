/*
 * Registers the classes of the economy with the container. Several are bound under interfaces, so
 * that their users can depend on `IShop` or `IPurchaseManager` instead of the class that
 * implements it.
 */
#include "game/economy/EconomyInstaller.h"

#include "engine/device/Device.h"
#include "engine/inject/Container.h"
#include "game/app/AppModel.h"
#include "game/app/storage/IAppValidationModel.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/economy/CurrencyConverterModel.h"
#include "game/economy/EnergySettings.h"
#include "game/economy/inventory/InventoryManager.h"
#include "game/economy/inventory/WalletToolsetProvider.h"
#include "game/economy/shop/ShopManager.h"
#include "game/economy/shop/StorePurchaseManager.h"
#include "game/economy/ui/SeenAmounts.h"
#include "game/services/variables/RemoteVariablesCatalog.h"

namespace Installers {

using namespace Quarro;

void EconomyInstaller::InstallBindings(Container& container) {
    container.Bind<EnergySettings>().AtStart();
    // One class provides both the boosts and the collections, so both interfaces belong to the
    // same binding.
    container.Bind<InventoryManager>()
        .As<IBoostsToolsetProvider>()
        .As<ICollectionsToolsetProvider>()
        .AtStart();
    container.Bind<CurrencyConverterModel>();
    container.Bind<SeenAmounts>();
    // `NotAsItself` leaves the interface as the way to ask for this one.
    container.Bind<WalletToolsetProvider>().As<IWalletToolsetProvider>().NotAsItself().AtStart();
    container.Bind<StorePurchaseManager>().As<IPurchaseManager>();
    container.Bind<ShopManager>().As<IShop>().AtStart();
}

}  // namespace Installers
