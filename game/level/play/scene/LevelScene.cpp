/*
 * Links the scene to the level played in it. `Construct` sets up the connections first, then
 * `OnStarted` sends the level's data through `LoadFromData`, and `Exit` finally leads to `Leave`.
 * In between, results go to the windows, and the player's state decides whether boosts can be
 * used.
 */
#include "game/level/play/scene/LevelScene.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/tools/FeatureSetUtils.h"
#include "game/input/controls/ControlsUiLoader.h"
#include "game/level/SceneToLevelModel.h"
#include "game/level/play/scene/PauseSound.h"
#include "game/level/rewards/LevelResultModel.h"
#include "game/player/PlayerModel.h"
#include "game/story/requests/ICutsceneManager.h"

namespace Quarro::Scenes {

REGISTER_COMPONENT(LevelScene);

void LevelScene::Construct(SceneToLevelModel& proxyModel, Model::CrossSceneDataHolder& dataHolder,
                           ICutsceneManager& cutscenes, LevelResultModel& resultModel, LevelUiModel& uiModel,
                           IAudio& audio, PlayerModel& player, ControlsUiLoader& controls) {
    _proxyModel = &proxyModel;
    _dataHolder = &dataHolder;
    _cutscenes = &cutscenes;

    proxyModel.Exit.Subscribe([this](bool isWon) { Leave(isWon); }).AddTo(UntilDestroyed);
    // The scene counts as loaded only once both the level and its controls are there, whichever
    // comes last.
    Subscribe(CombineLatest(proxyModel.LoadingComplete, controls.IsLoaded()) |
                  Select([](bool isLevelLoaded, bool areControlsLoaded) {
                      return isLevelLoaded && areControlsLoaded;
                  }),
              GetModel().SceneLoaded)
        .AddTo(UntilDestroyed);
    Subscribe(dataHolder.SwapLevelData, proxyModel.LoadFromData).AddTo(UntilDestroyed);
    // A loss is hidden if the level restarts by itself. A win is always shown.
    auto isShown = [](const std::shared_ptr<const LevelResult>& result) {
        return result->Result == LevelResultEnum::Success || !Utils::FeatureSetUtils::IsAutoRestart();
    };
    // Skips the value that is already there on subscribing, as it isn't a result of this scene.
    // `Skip` has to precede `Where`, because `isShown` dereferences the result.
    Subscribe(resultModel.LastResult | Skip(1) | Where(isShown), uiModel.ShowResult).AddTo(UntilDestroyed);
    FadeSoundWhilePaused(uiModel, audio).AddTo(UntilDestroyed);
    player.State
        .Subscribe([&proxyModel](PlayerStateEnum state) {
            // In any other state, boosts are blocked until the player is idle or running again.
            proxyModel.CanUseBoost.Set(state == PlayerStateEnum::Idle || state == PlayerStateEnum::Running);
        })
        .AddTo(UntilDestroyed);
}

void LevelScene::OnStarted() {
    // Everything that is needed to build the level exists by now.
    _proxyModel->LoadFromData.Execute(_dataHolder->LevelData);
}

void LevelScene::Leave(bool isWon) {
    const auto& level = _dataHolder->LevelData;
    // After trying out a level, the player goes straight back to the editor.
    bool mayPlayCutscene = isWon && !level->EditorMode;
    // If a cutscene starts, it takes over from here, so the scene must not be changed as well.
    if (mayPlayCutscene && _cutscenes->TryPlay(LevelCompleteCutsceneRequest(level->Id()), nullptr)) return;
    GetModel().ChangeScene(_dataHolder->PreviousScene);
}

}  // namespace Quarro::Scenes
