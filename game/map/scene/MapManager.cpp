#include "game/map/scene/MapManager.h"

#include "engine/base/Log.h"
#include "game/app/CamerasModel.h"
#include "game/app/StreamOperators.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/items/StageItem.h"
#include "game/content/records/MapData.h"
#include "game/input/InputModel.h"
#include "game/input/touch/CScreenTouch.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/MapManagerModel.h"
#include "game/map/scene/SceneToMapModel.h"
#include "game/map/ui/MapUiModel.h"
#include "game/ui/windows/UIManagerModel.h"

#include <algorithm>

namespace Quarro {

bool IsActiveMapLoaded(const ProgressModel& progress, const MapBuilderModel& builder) {
    const Held<MapProgressModel>& stage = progress.Stage().Value();
    return stage && stage->Stage->ResourceId == builder.LatestBuiltMap.Value();
}

MapManager::~MapManager() {
    if (_stage) _stage->Unload();
}

void MapManager::Construct(MapManagerModel& model, SceneToMapModel& scene, MapBuilderModel& builder,
                           MapNavigationModel& navigation, MapUiModel& ui, ProgressModel& progress,
                           CScreenTouch& touch, CamerasModel& cameras, InputModel& input,
                           UIManagerModel& windows, TimeTools::TimeManagerModel& time) {
    _scene = &scene;
    _builder = &builder;
    _navigation = &navigation;
    _progress = &progress;

    model.Exit.Subscribe([&scene] { scene.Exit.Execute(); }).AddTo(_disposables);
    model.ScreenClick
        .Subscribe([this, &touch, &cameras] {
            if (!_hasShownResult.Value() || _builder->IsGrowing.Value()) return ChooseWhenReady();
            const Vector2Int cell = _navigation->PointedCell.Value();
            // If the player has moved the view to where there is nothing to select, return to his last
            // selection.
            if (!_builder->SelectableObjectAt(cell)) {
                _navigation->ReclickInterestingCell.Execute();
                return;
            }
            Vector3 pointedPosition = Utils::CellUtils::IsometricSpaceToWorld(cell);
            touch.SimulateClick.Execute(cameras.WorldToScreen(pointedPosition.XY()));
        })
        .AddTo(_disposables);
    // A press that waits for the map (see `ChooseWhenReady`) is cancelled by any other input, and by a window
    // that opens.
    auto windowChanges = CombineLatest(windows.WindowsStackSize, windows.SceneWindowCount) |
                         Select([](int openWindows, int sceneWindows) { return openWindows > sceneWindows; });
    auto touchChanges = touch.TouchCount | Select([](int touches) { return touches > 0; });
    auto pushChanges = input.Raw() | Select([](Vector2 push) { return push != Vector2(); });
    auto choices = navigation.LatestInteractiveClick | Select([](const auto&) { return true; });
    Merge(windowChanges, touchChanges, pushChanges, choices)
        .Subscribe([this](bool isOtherInput) {
            if (isOtherInput) _earlyPress.Dispose();
        })
        .AddTo(_disposables);

    scene.LoadMap
        .Subscribe([this](Scenes::Model::CrossSceneDataHolder* dataHolder) {
            _disposables.Run(TryLoadMap(dataHolder), "loading the map");
        })
        .AddTo(_disposables);
    builder.LatestBuiltMap
        .Subscribe([this](const std::string& stageId) {
            if (!stageId.empty()) OnMapBuilt(stageId);
        })
        .AddTo(_disposables);

    scene.Initialized.Subscribe([this] { _disposables.Run(CommitResult(), "showing what was won"); })
        .AddTo(_disposables);
    // While `HasNewPart` is set, `ArtifactWindow` is about to open. Accept no taps until then: another window
    // would stay open behind it, and later hide the map.
    _isInteractable = CombineLatest(_hasShownResult, navigation.IsNavigationEnabled, ui.HasNewPart) |
                      Select([](bool hasShownResult, bool isEnabled, bool hasNewPart) {
                          return hasShownResult && isEnabled && !hasNewPart;
                      }) |
                      ToProperty(false);
    _acceptsTaps = CombineLatest(_isInteractable, builder.IsGrowing) |
                   Select([](bool isInteractable, bool isGrowing) { return isInteractable && !isGrowing; }) |
                   ToProperty(false);
    // Time runs faster while land grows, since the player wants to move on.
    builder.IsGrowing
        .Subscribe([this, &time](bool isGrowing) {
            constexpr float GrowingTimeScale = 2;
            _fastTime.Dispose();
            if (isGrowing) _fastTime = time.GetControlWithoutBlending(GrowingTimeScale);
        })
        .AddTo(_disposables);
    builder.TileClick
        .Subscribe([this](const Held<CMapTile>& tile) {
            if (_isInteractable.Value()) Choose(tile->Cell.Value());
        })
        .AddTo(_disposables);
}

Task<> MapManager::TryLoadMap(Scenes::Model::CrossSceneDataHolder* dataHolder) {
    try {
        co_await LoadMap(dataHolder);
        co_return;
    } catch (...) {
        Log::Exception("loading the map", std::current_exception());
    }
    _scene->MapFailed.Next();
}

Task<> MapManager::LoadMap(Scenes::Model::CrossSceneDataHolder* dataHolder) {
    _stage = co_await GetStageAsync(*dataHolder);
    co_await _stage->Load();
    std::shared_ptr<const MapData> map = co_await GetMapDataAsync(*dataHolder);
    co_await _progress->LoadMapAsync(map);
    _builder->Load.Execute(map);
}

void MapManager::OnMapBuilt(const std::string& stageId) {
    bool hasNumberedLevels =
        std::any_of(_builder->Levels().begin(), _builder->Levels().end(),
                    [](const auto& level) { return level.Value->IndexParameter->IntValue.Value() > 0; });
    _navigation->NavigationType.Set(hasNumberedLevels ? MapNavigationTypeEnum::Linear
                                                      : MapNavigationTypeEnum::Free);
    _scene->MapBuilt.Next(stageId);
}

Task<> MapManager::CommitResult() {
    // The first win of a level makes the map grow. The player should see that before he goes on.
    constexpr double GrowingSeconds = 1;
    bool isFirstCompletion = _progress->HasPendingProgressWithFirstCompletion();
    _progress->Commit();
    if (isFirstCompletion) co_await Delay(GrowingSeconds, TimeKind::Real);
    _hasShownResult.Set(true);
}

void MapManager::ChooseWhenReady() {
    _earlyPress =
        (_acceptsTaps | Where([](bool acceptsTaps) { return acceptsTaps; }) | First()).Subscribe([this] {
            Choose(_navigation->InterestingCell.Value());
        });
}

void MapManager::Choose(Vector2Int cell) {
    if (Ref<MapObject> object = _builder->SelectableObjectAt(cell))
        _navigation->LatestInteractiveClick.Publish(object);
}

}  // namespace Quarro
