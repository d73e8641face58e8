/*
 * Binds the models and services for levels in the dependency container. The three models are bound
 * plainly, while `DropManager`, bound as `IDropManager`, and `LevelOpener` are also marked with
 * `AtStart`.
 */
#include "game/level/LevelAppInstaller.h"

#include "engine/inject/Container.h"
#include "game/level/drops/DropManager.h"
#include "game/level/drops/DropModel.h"
#include "game/level/run/LevelOpener.h"
#include "game/level/run/LevelResultModel.h"
#include "game/level/run/LevelTranslationModel.h"

namespace Installers {

using namespace Quarro;

void LevelAppInstaller::InstallBindings(Container& container) {
    container.Bind<LevelResultModel>();
    container.Bind<LevelTranslationModel>();
    container.Bind<DropModel>();
    container.Bind<DropManager>().As<IDropManager>().Hidden().AtStart();
    container.Bind<LevelOpener>().AtStart();
}

}  // namespace Installers
