#pragma once

#include "game/app/scenes/BaseScene.h"

namespace Quarro::Scenes {

// Controls the very first scene, which only leads to the loading scene.
class BeginSceneLoader : public ComponentOf<BeginSceneLoader, BaseScene> {
public:
    GameSceneEnum SceneType() const override { return GameSceneEnum::EmptyScene; }

    void OnStarted() override;
};

}  // namespace Quarro::Scenes
