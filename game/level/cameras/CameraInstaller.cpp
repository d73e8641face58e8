#include "game/level/cameras/CameraInstaller.h"

#include "engine/scene/RegisterComponent.h"
#include "game/level/cameras/CamerasDragModel.h"
#include "game/level/cameras/CamerasModel.h"

namespace Installers {

using namespace Quarro;

REGISTER_COMPONENT(CameraInstaller);

namespace {

// Gives the game the present scene's cameras.
struct CamerasUpdater {
    void Construct(CamerasModel& cameras, Named<"World", Camera> world) { cameras.World.Set(&*world); }
};

}  // namespace

void CameraInstaller::Describe(Description<CameraInstaller>& fields) {
    fields.Require("WorldCamera", &CameraInstaller::WorldCamera);
}

void CameraInstaller::InstallBindings(Container& container) {
    container.Bind<Camera>().Id("World").To(*WorldCamera);
    container.Bind<CamerasDragModel>();
    container.Bind<CamerasUpdater>().AtStart();
}

}  // namespace Installers
