#include "game/app/scenes/SceneInstaller.h"

#include "engine/scene/RegisterComponent.h"
#include "game/audio/AudioContextModel.h"

#include <stdexcept>

namespace Installers {

using namespace Quarro;
using Scenes::BaseScene;
using Scenes::SceneModel;

REGISTER_COMPONENT(SceneInstaller);

void SceneInstaller::Describe(Description<SceneInstaller>& fields) {
    fields.Add("Scene", &SceneInstaller::_scene);
}

void SceneInstaller::InstallBindings(Container& container) {
    if (!_scene) throw std::runtime_error("the scene's installer names no controller");
    container.Bind<BaseScene>().To(*_scene);
    container.Bind<SceneModel>().From(
        [](Container& sceneContainer) -> SceneModel& { return sceneContainer.Get<BaseScene>().GetModel(); });
    container.Bind<AudioContextModel>().AtStart();
    container.Bind<ReadOnlyProperty<bool>>().Id("UiLoaded").From([](Container& sceneContainer) {
        return sceneContainer.Get<SceneModel>().UiLoaded.AsReadOnly();
    });
}

}  // namespace Installers
