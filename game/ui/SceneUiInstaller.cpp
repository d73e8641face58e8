/*
 * Binds the scene's window model and a manager that starts unasked, because its Construct sets
 * WindowsPreloaded to true.
 */
#include "game/ui/SceneUiInstaller.h"

#include "engine/scene/RegisterComponent.h"
#include "game/ui/UiManager.h"

namespace Installers {

REGISTER_COMPONENT(SceneUiInstaller);

void SceneUiInstaller::InstallBindings(Container& container) {
    container.Bind<Quarro::UIManagerModel>();
    container.Bind<Quarro::UiManager>().AtStart();
}

}  // namespace Installers
