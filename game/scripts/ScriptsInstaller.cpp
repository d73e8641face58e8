/*
 * Binds the app-wide script classes, all with AtStart: those like SceneReport do their work by
 * registering callbacks in Construct, so they must be created even though no other class needs to
 * ask for them.
 */
#include "game/scripts/ScriptsInstaller.h"

#include "engine/data/Preferences.h"
#include "engine/inject/Container.h"
#include "game/scripts/AchievementReport.h"
#include "game/scripts/DeviceReport.h"
#include "game/scripts/LevelOpener.h"
#include "game/scripts/ReturningPlayerRequests.h"
#include "game/scripts/SceneReport.h"
#include "game/scripts/StoryScripting.h"

namespace Installers {

using namespace Quarro;

void ScriptsInstaller::InstallBindings(Container& container) {
    container.Bind<SceneReport>().AtStart();
    container.Bind<DeviceReport>().AtStart();
    container.Bind<LevelOpener>().AtStart();
    container.Bind<StoryScripting>().AtStart();
    container.Bind<AchievementReport>().AtStart();
    container.Bind<ReturningPlayerRequests>().AtStart();
}

}  // namespace Installers
