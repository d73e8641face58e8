/*
 * Binds up to two shutters for a scene, each under an id made from its type. The shutter itself is
 * made by the `ShutterManager`, which is looked up when the binding is resolved, not when it is
 * installed.
 */
#include "game/ui/shutters/ShutterInstaller.h"

#include "engine/scene/RegisterComponent.h"
#include "game/ui/shutters/ShutterManager.h"

namespace Installers {

using namespace Quarro;

REGISTER_COMPONENT(ShutterInstaller);

void ShutterInstaller::Describe(Description<ShutterInstaller>& fields) {
    fields.Add("SceneShutter", &ShutterInstaller::_sceneShutter)
        .Add("InternalShutter", &ShutterInstaller::_internalShutter);
}

static void BindShutter(Container& container, const std::string& name, ShutterTypeEnum type) {
    if (name.empty()) return;
    // The id tells the two `IShutter` bindings apart. The lambda copies its values because it can
    // run after this function has returned.
    container.Bind<IShutter>()
        .Id(EnumText(type))
        .From([name, type](Container& sceneContainer) -> IShutter& {
            return sceneContainer.Get<ShutterManager>().InstantiateShutter(name, type);
        })
        .AtStart();
}

void ShutterInstaller::InstallBindings(Container& container) {
    BindShutter(container, _sceneShutter, ShutterTypeEnum::Scene);
    BindShutter(container, _internalShutter, ShutterTypeEnum::Internal);
}

}  // namespace Installers
