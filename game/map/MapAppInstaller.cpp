/*
 * Registers the map's progress services with the container, so that other classes can ask for
 * them.
 */
#include "game/map/MapAppInstaller.h"

#include "engine/inject/Container.h"
#include "game/map/progress/MapProgressValidator.h"
#include "game/map/progress/ProgressManager.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/PortalStoryProgress.h"

namespace Installers {

using namespace Quarro;

void MapAppInstaller::InstallBindings(Container& container) {
    container.Bind<ProgressManager>();
    container.Bind<MapProgressValidator>();
    // Requests for `IStageStars` get this model too, and it is created at the start instead of on
    // first use.
    container.Bind<ProgressModel>().As<IStageStars>().AtStart();
    container.Bind<PortalStoryProgress>();
}

}  // namespace Installers
