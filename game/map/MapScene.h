#pragma once

#include "game/app/scenes/BaseScene.h"

namespace Quarro::Scenes {

// The world map. Stands in for the one with tiles to buy and levels to enter: a quiet picture so far.
class MapScene : public ComponentOf<MapScene, BaseScene> {
public:
    GameSceneEnum SceneType() const override { return GameSceneEnum::MapScene; }

    void OnStarted() override { GetModel().SceneLoaded.Set(true); }
};

}  // namespace Quarro::Scenes
