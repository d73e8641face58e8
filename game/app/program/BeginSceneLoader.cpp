/*
 * Reports its scene as loaded when it starts and at once requests the loading scene, so nothing
 * here waits for input or content.
 */
#include "game/app/program/BeginSceneLoader.h"

#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"

namespace Quarro::Scenes {

REGISTER_COMPONENT(BeginSceneLoader);

void BeginSceneLoader::Describe(Description<BeginSceneLoader>& fields) {
    fields.Add("SharedTemplates", &BeginSceneLoader::SharedTemplates);
}

void BeginSceneLoader::OnStarted() {
    GetModel().SceneLoaded.Set(true);
    GetModel().ChangeScene(GameSceneEnum::LoadingScene);
}

}  // namespace Quarro::Scenes
