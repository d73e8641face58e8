/*
 * Fills the app-wide container: first the app's model, the scene list and a few managers, then the
 * bindings of each part of the game through its own installer. The audio and UI installers also
 * receive a template from this asset. `GameProgram` starts the container only after all this has
 * run.
 */
#include "game/app/program/AppInstaller.h"

#include "engine/data/AssetType.h"
#include "game/app/App.h"
#include "game/app/CamerasModel.h"
#include "game/app/TimeManagerModel.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/app/scenes/GameManager.h"
#include "game/audio/AudioAppInstaller.h"
#include "game/content/ContentAppInstaller.h"
#include "game/input/InputInstaller.h"
#include "game/level/play/LevelAppInstaller.h"
#include "game/map/MapAppInstaller.h"
#include "game/meta/MetaAppInstaller.h"
#include "game/scripts/ScriptsInstaller.h"
#include "game/story/StoryAppInstaller.h"
#include "game/ui/UiAppInstaller.h"

namespace Installers {

using namespace Quarro;

REGISTER_ASSET(AppInstaller, "Settings/AppInstaller");

void AppInstaller::Describe(Description<AppInstaller>& fields) {
    fields.Add("ShutterManager", &AppInstaller::_shutterManager)
        .Add("AudioManager", &AppInstaller::_audioManager)
        .Add("AddressableScenes", &AppInstaller::_addressableScenes);
}

void AppInstaller::InstallBindings(Container& container) const {
    container.Bind<AppModel>().To(App::Model());
    container.Bind<std::vector<SceneAddress>>().From(
        [this](Container&) -> const std::vector<SceneAddress>& { return _addressableScenes; });
    container.Bind<GameManager>().AtStart();
    container.Bind<Scenes::Model::CrossSceneDataHolder>().AtStart();
    container.Bind<TimeTools::TimeManagerModel>().AtStart();
    container.Bind<CamerasModel>().AtStart();
    // This installer and those below are temporaries that end with their statement, so their
    // bindings must not refer back to them, as the scene list above does to `this`.
    InputInstaller().InstallBindings(container);
    MapAppInstaller().InstallBindings(container);
    AudioAppInstaller().InstallBindings(container, _audioManager);
    UiAppInstaller().InstallBindings(container, _shutterManager);
    ContentAppInstaller().InstallBindings(container);
    LevelAppInstaller().InstallBindings(container);
    MetaAppInstaller().InstallBindings(container);
    StoryAppInstaller().InstallBindings(container);
    ScriptsInstaller().InstallBindings(container);
}

}  // namespace Installers
