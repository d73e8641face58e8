#include "game/economy/EconomyInstaller.h"

#include "engine/device/Device.h"
#include "engine/inject/Container.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/app/upgrade/IAppValidationModel.h"
#include "game/economy/EnergySettings.h"
#include "game/economy/inventory/InventoryManager.h"
#include "game/services/variables/RemoteVariablesCatalog.h"

namespace Installers {

using namespace Quarro;

void EconomyInstaller::InstallBindings(Container& container) {
    container.Bind<EnergySettings>().AtStart();
    container.Bind<InventoryManager>().AtStart();
}

}  // namespace Installers
