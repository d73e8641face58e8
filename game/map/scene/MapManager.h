#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/app/TimeManagerModel.h"

#include <memory>
#include <string>

namespace Quarro {

class CScreenTouch;
class CamerasModel;
class InputModel;
class MapBuilderModel;
class MapManagerModel;
class MapNavigationModel;
class MapUiModel;
class ProgressModel;
class SceneToMapModel;
class StageItem;
class UIManagerModel;

namespace Scenes::Model {
class CrossSceneDataHolder;
}

// Loads the map that the scene asks for, and lets the player choose objects on it. Other classes react to his
// choice.
class MapManager {
public:
    ~MapManager();
    void Construct(MapManagerModel& model, SceneToMapModel& scene, MapBuilderModel& builder,
                   MapNavigationModel& navigation, MapUiModel& ui, ProgressModel& progress,
                   CScreenTouch& touch, CamerasModel& cameras, InputModel& input, UIManagerModel& windows,
                   TimeTools::TimeManagerModel& time);

    // Whether the player can use the map. False while the map is still showing what he won, while navigation
    // is blocked, and while a new part of the artifact is waiting to be put into the portal.
    const ReadOnlyProperty<bool>& IsInteractable() const { return _isInteractable; }
    // Whether taps on the map select objects: `IsInteractable` is true, and no land is growing.
    const ReadOnlyProperty<bool>& AcceptsTaps() const { return _acceptsTaps; }

private:
    Task<> TryLoadMap(Scenes::Model::CrossSceneDataHolder* dataHolder);
    Task<> LoadMap(Scenes::Model::CrossSceneDataHolder* dataHolder);
    void OnMapBuilt(const std::string& stageId);
    Task<> CommitResult();
    // Handles an Ok press that comes too early, such as while land is still growing. As soon as the map
    // accepts taps, selects the object that the camera shows, unless the player has done something else.
    void ChooseWhenReady();
    void Choose(Vector2Int cell);

    SceneToMapModel* _scene = nullptr;
    MapBuilderModel* _builder = nullptr;
    MapNavigationModel* _navigation = nullptr;
    ProgressModel* _progress = nullptr;

    std::shared_ptr<const StageItem> _stage;
    Property<bool> _hasShownResult;
    ReadOnlyProperty<bool> _isInteractable{false};
    ReadOnlyProperty<bool> _acceptsTaps{false};
    Subscription _earlyPress;
    TimeTools::TimeManagerModel::ControlToken _fastTime;
    Disposables _disposables;
};

// Whether the visible map is the one whose progress is loaded.
bool IsActiveMapLoaded(const ProgressModel& progress, const MapBuilderModel& builder);

}  // namespace Quarro
