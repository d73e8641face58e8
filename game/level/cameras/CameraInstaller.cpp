/*
 * Offers the scene's camera to other classes by name, and passes it on to the shared
 * `CamerasModel` together with the root canvas.
 */
#include "game/level/cameras/CameraInstaller.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/CamerasModel.h"
#include "game/level/cameras/CamerasDragModel.h"
#include "game/ui/windows/UiManager.h"

namespace Installers {

using namespace Quarro;

REGISTER_COMPONENT(CameraInstaller);

namespace {

// Stores the scene's camera and canvas in the game's `CamerasModel`.
struct CamerasUpdater {
    // "World" must match the id in `InstallBindings`.
    void Construct(CamerasModel& cameras, Named<"World", Camera> world, UiManager& windows) {
        cameras.World.Set(&*world);
        cameras.UI.Set(&windows.RootCanvas());
    }
};

}  // namespace

void CameraInstaller::Describe(Description<CameraInstaller>& fields) {
    fields.Require("WorldCamera", &CameraInstaller::WorldCamera);
}

void CameraInstaller::InstallBindings(Container& container) {
    container.Bind<Camera>().Id("World").To(*WorldCamera);
    container.Bind<CamerasDragModel>();
    // No other file can name this type, so none can ask for it; `AtStart` gets it created all the
    // same.
    container.Bind<CamerasUpdater>().AtStart();
}

}  // namespace Installers
