#include "game/app/program/ProjectInstaller.h"

#include "engine/data/AssetField.h"
#include "game/app/program/upgrade/VersionControlInstaller.h"
#include "game/app/storage/StorageInstaller.h"
#include "game/economy/EconomyInstaller.h"
#include "game/services/ServicesInstaller.h"
#include "game/ui/windows/RootUiInstaller.h"

namespace Installers {

void ProjectInstaller::InstallBindings(Container& container) {
    StorageInstaller().InstallBindings(container);
    VersionControlInstaller().InstallBindings(container);
    ServicesInstaller().InstallBindings(container);
    EconomyInstaller().InstallBindings(container);
    Assets::Current().Load<RootUiInstaller>("Settings/RootUiInstaller")->InstallBindings(container);
    _app = Assets::Current().Load<AppInstaller>("Settings/AppInstaller");
    _app->InstallBindings(container);
}

}  // namespace Installers
