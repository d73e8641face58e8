#include "game/map/MapAppInstaller.h"

#include "engine/inject/Container.h"
#include "game/map/ProgressManager.h"

namespace Installers {

using namespace Quarro;

void MapAppInstaller::InstallBindings(Container& container) { container.Bind<ProgressManager>(); }

}  // namespace Installers
