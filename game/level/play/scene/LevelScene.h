#pragma once

#include "game/app/scenes/BaseScene.h"

namespace Quarro {
class ControlsUiLoader;
class IAudio;
class LevelResultModel;
class LevelUiModel;
class PlayerModel;
class SceneToLevelModel;
}  // namespace Quarro

namespace Quarro::Scenes {

// Controls the scene in which a level is played. The previous scene has put that level into the
// `CrossSceneDataHolder`.
class LevelScene : public ComponentOf<LevelScene, BaseScene> {
public:
    GameSceneEnum SceneType() const override { return GameSceneEnum::LevelScene; }

    void Construct(SceneToLevelModel& proxyModel, Model::CrossSceneDataHolder& dataHolder,
                   ICutsceneManager& cutscenes, LevelResultModel& resultModel, LevelUiModel& uiModel,
                   IAudio& audio, PlayerModel& player, ControlsUiLoader& controls);

    void OnStarted() override;

private:
    void Leave(bool isWon);

    SceneToLevelModel* _proxyModel = nullptr;
    Model::CrossSceneDataHolder* _dataHolder = nullptr;
    ICutsceneManager* _cutscenes = nullptr;
};

}  // namespace Quarro::Scenes
