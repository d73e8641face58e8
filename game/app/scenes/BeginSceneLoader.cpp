#include "game/app/scenes/BeginSceneLoader.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro::Scenes {

REGISTER_COMPONENT(BeginSceneLoader);

void BeginSceneLoader::OnStarted() {
    GetModel().SceneLoaded.Set(true);
    GetModel().ChangeScene(GameSceneEnum::LoadingScene);
}

}  // namespace Quarro::Scenes
