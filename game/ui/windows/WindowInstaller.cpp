/*
 * Binds the `UiCanvas` on this object and the model it already holds, so components inside the
 * window share the model that `UiManager` works with.
 */
#include "game/ui/windows/WindowInstaller.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Wiring.h"
#include "game/ui/windows/UiCanvas.h"

namespace Installers {

using namespace Quarro;

REGISTER_COMPONENT(WindowInstaller, Wiring, UiCanvas);

void WindowInstaller::InstallBindings(Container& container) {
    auto& window = Object().Need<UiCanvas>();
    container.Bind<IWindow>().To(window);
    container.Bind<CanvasModel>().To(*window.GetModel());
}

}  // namespace Installers
