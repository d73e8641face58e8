/*
 * Binds one provider under both interfaces, so that readers of `IReadonlyCatalogProvider` see the
 * catalog set through `ICatalogProvider`.
 */
#include "game/content/ContentAppInstaller.h"

#include "engine/inject/Container.h"
#include "game/content/catalogs/CatalogProvider.h"

namespace Installers {

using namespace Quarro;

void ContentAppInstaller::InstallBindings(Container& container) {
    container.Bind<CatalogProvider>()
        .As<ICatalogProvider>()
        .As<IReadonlyCatalogProvider>()
        .NotAsItself()
        .AtStart();
}

}  // namespace Installers
