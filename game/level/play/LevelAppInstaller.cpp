/*
 * Registers in the app's container the level services that outlive a single scene; `DropManager`
 * is bound through its interface, so users depend on `IDropManager` and not on the class.
 */
#include "game/level/play/LevelAppInstaller.h"

#include "engine/inject/Container.h"
#include "game/level/play/run/LevelTranslationModel.h"
#include "game/level/rewards/DropManager.h"
#include "game/level/rewards/DropModel.h"
#include "game/level/rewards/LevelResultModel.h"

namespace Installers {

using namespace Quarro;

void LevelAppInstaller::InstallBindings(Container& container) {
    container.Bind<LevelResultModel>();
    container.Bind<LevelTranslationModel>();
    container.Bind<DropModel>();
    container.Bind<DropManager>().As<IDropManager>().NotAsItself().AtStart();
}

}  // namespace Installers
