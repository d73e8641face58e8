/*
 * Registers the catalog, the manager and the source of remote values with the container. The
 * source is bound as `IRemoteVariablesService`, the type that the manager takes, so another source
 * can replace it here.
 */
#include "game/services/variables/RemoteVariablesInstaller.h"

#include "engine/inject/Container.h"
#include "game/services/variables/RemoteConfigService.h"
#include "game/services/variables/RemoteVariablesCatalog.h"

namespace Installers {

void RemoteVariablesInstaller::InstallBindings(Container& container) {
    using namespace RemoteVariables;
    container.Bind<Variables::RemoteVariablesCatalog>().AtStart();
    container.Bind<Service::RemoteConfigService>()
        .As<Service::IRemoteVariablesService>()
        .NotAsItself()
        .AtStart();
    container.Bind<RemoteVariablesManager>().AtStart();
}

}  // namespace Installers
