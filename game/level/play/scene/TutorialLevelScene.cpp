#include "game/level/play/scene/TutorialLevelScene.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/content/catalogs/CatalogSettings.h"
#include "game/content/items/StagesDatabase.h"
#include "game/input/controls/ControlsUiLoader.h"
#include "game/level/SceneToLevelModel.h"
#include "game/level/play/scene/PauseSound.h"
#include "game/level/rewards/LevelResultModel.h"
#include "game/story/requests/ICutsceneManager.h"

namespace Quarro::Scenes {

REGISTER_COMPONENT(TutorialLevelScene);

void TutorialLevelScene::Construct(SceneToLevelModel& proxyModel, Model::CrossSceneDataHolder& dataHolder,
                                   TutorialSettingsPromise& settingsPromise, LevelResultModel& resultModel,
                                   LevelUiModel& uiModel, IReadonlyCatalogProvider& catalogProvider,
                                   ICutsceneManager& cutscenes, IAudio& audio, ControlsUiLoader&) {
    _proxy = &proxyModel;
    _dataHolder = &dataHolder;
    _resultModel = &resultModel;
    _uiModel = &uiModel;
    _catalogProvider = &catalogProvider;
    _cutscenes = &cutscenes;

    Subscribe(proxyModel.LoadingComplete, GetModel().SceneLoaded).AddTo(UntilDestroyed);
    Subscribe(dataHolder.SwapLevelData, proxyModel.LoadFromData).AddTo(UntilDestroyed);
    proxyModel.Exit
        .Subscribe(
            [this](bool isCompleted) { UntilDestroyed.Run(GoToMap(isCompleted), "leaving the tutorial"); })
        .AddTo(UntilDestroyed);
    FadeSoundWhilePaused(uiModel, audio).AddTo(UntilDestroyed);
    UntilDestroyed.Run(WatchCompletion(settingsPromise), "waiting for the end of the tutorial");
}

void TutorialLevelScene::OnStarted() {
    // Everything that is needed to build the level exists by now.
    _proxy->LoadFromData.Execute(_dataHolder->LevelData);
}

Task<> TutorialLevelScene::WatchCompletion(TutorialSettingsPromise settingsPromise) {
    TutorialSettingsModel& settings = *co_await settingsPromise;
    (settings.TutorialCompleted | Skip(1))
        .Subscribe([this](bool isCompleted) {
            if (isCompleted) CompleteTutorial();
        })
        .AddTo(UntilDestroyed);
}

void TutorialLevelScene::CompleteTutorial() {
    // After the first tutorial in `TutorialSet`, the player leaves at once. After any other, he first sees
    // the last level's result, and leaves from there.
    const auto& tutorialCatalogs = CatalogSettings::Instance()->TutorialSet;
    if (!tutorialCatalogs.empty() && _dataHolder->Catalog == tutorialCatalogs.front())
        _proxy->Exit.Execute(true);
    else
        _uiModel->ShowResult.Execute(_resultModel->LastResult.Value());
}

Task<> TutorialLevelScene::GoToMap(bool isCompleted) {
    std::shared_ptr<ILevelCatalog> catalog = co_await First(_catalogProvider->Production() | WhereNotNull());
    _dataHolder->PreviousScene = GameSceneEnum::ShowRoomScene;
    std::shared_ptr<const StageItem> firstStage = StagesDatabase::Instance()->First();
    co_await _dataHolder->LoadStageMap(catalog, firstStage);
    // If the player leaves the tutorial early, it continues the next time the game starts. Its last cutscene
    // is only shown once he has completed it.
    if (!isCompleted || !_cutscenes->TryPlay(TutorialCompleteCutsceneRequest(), nullptr))
        GetModel().ChangeScene(GameSceneEnum::MapScene);
}

}  // namespace Quarro::Scenes
