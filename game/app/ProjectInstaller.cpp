/*
 * Installs the storage bindings first, then loads the app installer from the settings assets and
 * lets it add its own bindings.
 */
#include "game/app/ProjectInstaller.h"

#include "engine/data/AssetField.h"
#include "game/app/StorageInstaller.h"

namespace Installers {

void ProjectInstaller::InstallBindings(Container& container) {
    StorageInstaller().InstallBindings(container);
    _app = Assets::Current().Load<AppInstaller>("Settings/AppInstaller");
    _app->InstallBindings(container);
}

}  // namespace Installers
