#include "game/map/scene/MapScene.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "engine/scene/Wiring.h"
#include "game/app/StreamOperators.h"
#include "game/content/items/StagesDatabase.h"
#include "game/level/cameras/CamerasDragModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/progress/StageSelectionManager.h"
#include "game/map/scene/SceneToMapModel.h"
#include "game/services/localization/TranslationManager.h"
#include "game/story/requests/ICutsceneManager.h"
#include "game/story/video/StageCompleteVideoRequest.h"
#include "game/ui/events/ScreenMessageLogModel.h"

namespace Quarro::Scenes {

REGISTER_COMPONENT(MapScene);

void MapScene::Describe(Description<MapScene>& fields) {
    fields.Add("DefaultHud", &MapScene::DefaultHud).Add("StandaloneHud", &MapScene::StandaloneHud);
}

void MapScene::Construct(SceneToMapModel* map, Model::CrossSceneDataHolder& dataHolder, IVideoManager& videos,
                         StageSelectionModel* stages, MapNavigationModel* navigation,
                         CamerasDragModel* dragging, ScreenMessageLogModel* messages, ProgressModel& progress,
                         ICutsceneManager& cutscenes) {
    _map = map;
    _dataHolder = &dataHolder;
    _videos = &videos;
    _messages = messages;
    _progress = &progress;
    _cutscenes = &cutscenes;
    if (!map) return;

    map->ReloadScene.Subscribe([this] { GetModel().ChangeScene(GameSceneEnum::MapScene); })
        .AddTo(UntilDestroyed);
    map->Exit.Subscribe([this] { GetModel().ChangeScene(GameSceneEnum::ShowRoomScene); })
        .AddTo(UntilDestroyed);
    // Waits for a few frames, since the first ones of a new map are slow.
    constexpr int FramesUntilSmooth = 4;
    (map->MapBuilt | First() | Later(FramesUntilSmooth, TimeKind::Frames))
        .Subscribe([this] { GetModel().SceneLoaded.Set(true); })
        .AddTo(UntilDestroyed);
    map->MapFailed.Subscribe([this] { ReturnHome(); }).AddTo(UntilDestroyed);
    map->MapComplete.Subscribe([this] { UntilDestroyed.Run(ProcessMapCompletion(), "ending the stage"); })
        .AddTo(UntilDestroyed);
    map->PlayLevel
        .Subscribe([this](const LevelMeta& level) {
            UntilDestroyed.Run(LoadLevelAndPlay(level), "going into a level");
        })
        .AddTo(UntilDestroyed);
    (stages->SelectedStage | WhereNotNull())
        .Subscribe([this](const StagePointer& stage) {
            if (stage != _dataHolder->Stage) UntilDestroyed.Run(GoToStage(stage), "going to another stage");
        })
        .AddTo(UntilDestroyed);
    (GetModel().Initialized | Where([](bool isInitialized) { return isInitialized; }) | First())
        .Subscribe([this] { UntilDestroyed.Run(EmitInitializedAfterDelay(), "opening the map"); })
        .AddTo(UntilDestroyed);
    BindHudAndDragging(*navigation, *dragging);
}

void MapScene::OnStarted() {
    if (_map) {
        UntilDestroyed.Run(Begin(), "loading the map");
    } else {
        GetModel().SceneLoaded.Set(true);
    }
}

Task<> MapScene::Begin() {
    if (!_dataHolder->Catalog) _dataHolder->Catalog = co_await GetCatalogAsync(*_dataHolder);
    // The previous scene may have set only the stage, not its map.
    bool hasMap = _dataHolder->MapData && _dataHolder->MapData->Stage() == _dataHolder->Stage;
    if (!hasMap) hasMap = co_await _dataHolder->LoadStageMap(_dataHolder->Catalog, _dataHolder->Stage);
    if (!hasMap) co_return ReturnHome();
    if (co_await TryPlayMissedCutscene()) co_return;
    _map->LoadMap.Execute(_dataHolder);
}

Task<bool> MapScene::TryPlayMissedCutscene() {
    Held<MapProgressModel> progress;
    try {
        progress = co_await _progress->LoadMapAsync(_dataHolder->MapData);
    } catch (...) {
        // Loading the map will fail in the same way, and report it.
        co_return false;
    }
    for (const auto& [id, level] : progress->Levels) {
        // Includes the result of a level just won, which the map hasn't shown yet.
        if (!progress->GetLevelProgress(id, true)->Completed()) continue;
        if (!_cutscenes->TryPlay(MissedLevelCutsceneRequest(id), nullptr)) continue;
        GetModel().SceneLoaded.Set(true);
        co_return true;
    }
    co_return false;
}

void MapScene::ReturnHome() {
    GetModel().SceneLoaded.Set(true);
    GetModel().ChangeScene(GameSceneEnum::ShowRoomScene);
}

Task<> MapScene::EmitInitializedAfterDelay() {
    co_await Delay(1, TimeKind::Real);
    _map->Initialized.Next();
    _map->Initialized.Complete();
}

void MapScene::BindHudAndDragging(MapNavigationModel& navigation, CamerasDragModel& dragging) {
    navigation.NavigationType
        .Subscribe([this, &navigation, &dragging](MapNavigationTypeEnum type) {
            if (type == MapNavigationTypeEnum::Unknown) return;
            if (_hud) _hud->Destroy();
            bool isFreeNavigation = type == MapNavigationTypeEnum::Free;
            ReadOnlyProperty<bool> isDraggable =
                isFreeNavigation ? navigation.IsNavigationEnabled : ReadOnlyProperty<bool>(false);
            _draggableSubscription =
                isDraggable.Subscribe([&dragging](bool canDrag) { dragging.IsDraggable.Set(canDrag); });
            const std::shared_ptr<const Template>& hudTemplate =
                isFreeNavigation ? DefaultHud : StandaloneHud;
            if (hudTemplate) _hud = hudTemplate->Instantiate(Object(), Wiring::ContainerOf(Object()));
        })
        .AddTo(UntilDestroyed);
}

Task<> MapScene::LoadLevelAndPlay(LevelMeta level) {
    std::shared_ptr<const LevelData> data = co_await _dataHolder->Catalog->LoadAsync(level.Id, true);
    if (!data) {
        // The level has been deleted since the player chose it. The scene is reloaded because `LevelStarter`
        // starts only one level per scene.
        _map->ReloadScene.Execute();
        co_return;
    }
    _dataHolder->LevelData = data;
    _dataHolder->PreviousScene = GameSceneEnum::MapScene;
    GetModel().ChangeScene(GameSceneEnum::LevelScene);
}

Task<> MapScene::GoToStage(StagePointer stage) {
    bool hasMap = co_await _dataHolder->LoadStageMap(_dataHolder->Catalog, stage);
    if (hasMap) {
        _map->ReloadScene.Execute();
    } else {
        using Corvane::SDK::Localization::TranslationManager;
        _messages->Log.Execute(TranslationManager::GetTranslation("map.stage.broken"));
    }
}

Task<> MapScene::ProcessMapCompletion() {
    StagePointer completedStage = _dataHolder->Stage;
    StageCompleteVideoRequest video(completedStage->ResourceId);
    StagePointer nextStage = StagesDatabase::Instance()->GetNext(*completedStage);
    if (!nextStage) {
        _videos->TryPlay(video, VideoRedirectionEnum::LoadInitialScene);
        co_return;
    }
    if (!co_await _dataHolder->LoadStageMap(_dataHolder->Catalog, nextStage)) co_return;
    if (!_videos->TryPlay(video, VideoRedirectionEnum::GoToMap)) _map->ReloadScene.Execute();
}

}  // namespace Quarro::Scenes
