#pragma once

#include "game/app/scenes/BaseScene.h"

namespace Quarro::Scenes {

// Controls the very first scene, which only leads to the loading scene.
class BeginSceneLoader : public ComponentOf<BeginSceneLoader, BaseScene> {
public:
    static void Describe(Description<BeginSceneLoader>& fields);

    // Templates that most scenes need. `CrossSceneDataHolder` keeps them loaded.
    std::vector<std::shared_ptr<Template>> SharedTemplates;

    GameSceneEnum SceneType() const override { return GameSceneEnum::EmptyScene; }

    void Construct(Model::CrossSceneDataHolder& dataHolder) { dataHolder.SharedTemplates = SharedTemplates; }

    void OnStarted() override;
};

}  // namespace Quarro::Scenes
