#pragma once

#include "engine/flow/Task.h"
#include "game/app/scenes/BaseScene.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/ui/settings/TutorialSettingsModel.h"

namespace Quarro {
class ControlsUiLoader;
class IAudio;
class LevelResultModel;
class LevelUiModel;
class SceneToLevelModel;
}  // namespace Quarro

namespace Quarro::Scenes {

// Controls the scene that teaches new players the game: one level follows another, and after the last comes
// the map.
class TutorialLevelScene : public ComponentOf<TutorialLevelScene, BaseScene> {
public:
    // The rest of the game treats this scene like that of any other level.
    GameSceneEnum SceneType() const override { return GameSceneEnum::LevelScene; }

    // `controls` isn't used here, but requesting it makes the on-screen controls load.
    void Construct(SceneToLevelModel& proxyModel, Model::CrossSceneDataHolder& dataHolder,
                   TutorialSettingsPromise& settingsPromise, LevelResultModel& resultModel,
                   LevelUiModel& uiModel, IReadonlyCatalogProvider& catalogProvider,
                   ICutsceneManager& cutscenes, IAudio& audio, ControlsUiLoader& controls);

    void OnStarted() override;

private:
    Task<> WatchCompletion(TutorialSettingsPromise settingsPromise);
    void CompleteTutorial();
    Task<> GoToMap(bool isCompleted);

    SceneToLevelModel* _proxy = nullptr;
    Model::CrossSceneDataHolder* _dataHolder = nullptr;
    LevelResultModel* _resultModel = nullptr;
    LevelUiModel* _uiModel = nullptr;
    IReadonlyCatalogProvider* _catalogProvider = nullptr;
    ICutsceneManager* _cutscenes = nullptr;
};

}  // namespace Quarro::Scenes
