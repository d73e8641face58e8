/*
 * Binds the chain that brings saved data up to date at the start. `VersionControlManager` fulfils
 * the version promise, `AppValidationManager` awaits it and runs everything bound as
 * `IUpgradeHelper`, and other code follows the outcome through `IAppValidationModel`.
 */
#include "game/app/program/upgrade/VersionControlInstaller.h"

#include "engine/inject/Container.h"
#include "game/app/program/upgrade/AppValidationManager.h"
#include "game/app/program/upgrade/Version305UpgradeHelper.h"
#include "game/app/program/upgrade/Version312UpgradeHelper.h"
#include "game/app/program/upgrade/Version329UpgradeHelper.h"
#include "game/app/program/upgrade/Version339UpgradeHelper.h"
#include "game/app/program/upgrade/Version391UpgradeHelper.h"
#include "game/app/program/upgrade/Version395UpgradeHelper.h"
#include "game/app/program/upgrade/VersionControlManager.h"

namespace Installers {

using namespace Quarro;
using namespace VersionControl;

void VersionControlInstaller::InstallBindings(Container& container) {
    container.Bind<VersionControlManager>().AtStart();
    // Hands out the manager's own promise by reference, so that those waiting get the one it
    // fulfils.
    container.Bind<AppVersionPromise>().From(
        [](Container& c) -> AppVersionPromise& { return c.Get<VersionControlManager>().ModelPromise(); });
    container.Bind<AppValidationManager>().AtStart();
    // Only `AppValidationManager` may mark the app as validated. Other classes get only the interface.
    container.Bind<AppValidationModel>().OnlyFor<AppValidationManager>();
    // Asks for the model in the name of `AppValidationManager`, because the binding above is
    // restricted to it.
    container.Bind<IAppValidationModel>().From([](Container& c) -> IAppValidationModel& {
        return c.Get<AppValidationModel>({}, TypeKeyOf<AppValidationManager>());
    });
    // A step must be bound as `IUpgradeHelper` to reach the manager. Priority and version decide
    // the order, not this list: `Version339UpgradeHelper` is bound fourth but runs first.
    container.Bind<Version305UpgradeHelper>().As<IUpgradeHelper>().AtStart();
    container.Bind<Version312UpgradeHelper>().As<IUpgradeHelper>().AtStart();
    container.Bind<Version329UpgradeHelper>().As<IUpgradeHelper>().AtStart();
    container.Bind<Version339UpgradeHelper>().As<IUpgradeHelper>().AtStart();
    container.Bind<Version391UpgradeHelper>().As<IUpgradeHelper>().AtStart();
    container.Bind<Version395UpgradeHelper>().As<IUpgradeHelper>().AtStart();
}

}  // namespace Installers
