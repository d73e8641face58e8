/*
 * Binds what one scene needs for its windows: a database, the names to preload, a `UiManager` and
 * some helpers. The database, and the `UiManager` unless the scene overrides it, are obtained
 * through what `RootUiInstaller` binds, so those bindings must be reachable from the scene's
 * container.
 */
#include "game/ui/windows/SceneUiInstaller.h"

#include "engine/scene/RegisterComponent.h"
#include "game/ui/debug/DebugConsole.h"
#include "game/ui/events/ScreenMessageLogModel.h"

namespace Installers {

using namespace Quarro;

REGISTER_COMPONENT(SceneUiInstaller);

void SceneUiInstaller::Describe(Description<SceneUiInstaller>& fields) {
    fields.Add("WindowsDatabaseType", &SceneUiInstaller::_windowsDatabaseType)
        .Add("SceneUiManagerOverride", &SceneUiInstaller::_sceneUiManagerOverride)
        .Add("PreloadWindows", &SceneUiInstaller::_preloadWindows);
}

void SceneUiInstaller::InstallBindings(Container& container) {
    container.Bind<WindowsDatabase>().From(
        [type = _windowsDatabaseType](Container& sceneContainer) -> const WindowsDatabase& {
            return sceneContainer.Get<WindowsDatabaseSettings>().GetDatabase(type);
        });
    // A list of strings says nothing about its purpose, so it is offered to `UiManager` alone.
    container.Bind<std::vector<std::string>>().OnlyFor<UiManager>().To(_preloadWindows);
    container.Bind<UIManagerModel>();
    if (_sceneUiManagerOverride) {
        container.Bind<UiManager>().To(*_sceneUiManagerOverride).AtStart();
    } else {
        container.Bind<UiManager>()
            .From([](Container& sceneContainer) -> UiManager& {
                // Passing on the scene's container lets the copy use this scene's bindings, such
                // as its database.
                return sceneContainer.Get<UiManager::Factory>().Create(sceneContainer);
            })
            .AtStart();
    }
    container.Bind<ScreenMessageLogModel>();
    container.Bind<DebugConsoleOpener>().AtStart();
}

}  // namespace Installers
