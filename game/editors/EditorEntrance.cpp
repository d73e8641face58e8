#include "game/editors/EditorEntrance.h"

#include "game/app/SceneModel.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/items/StageItem.h"
#include "game/editors/EditorNames.h"
#include "game/editors/MainEditorModel.h"
#include "game/ui/events/ScreenMessageLogModel.h"

namespace Quarro {

void EditorEntrance::Construct(MainEditorModel& editors, Scenes::Model::CrossSceneDataHolder& dataHolder,
                               Scenes::SceneModel& scene, ScreenMessageLogModel& log) {
    _model = &editors;
    _dataHolder = &dataHolder;
    _scene = &scene;
    _log = &log;
    editors.EditLevels.Subscribe([this] { EditLevels(); }).AddTo(_disposables);
    editors.EditMap.Subscribe([this] { _disposables.Run(EditMap(), "opening the map editor"); })
        .AddTo(_disposables);
    editors.TestMap.Subscribe([this] { _disposables.Run(TestMap(), "opening the map for a test"); })
        .AddTo(_disposables);
}

void EditorEntrance::EditLevels() {
    if (!_model->SelectedCatalog.Value()) return;
    _dataHolder->Catalog = _model->SelectedCatalog.Value();
    _dataHolder->LevelData = nullptr;
    _dataHolder->LevelEditor = {};
    _scene->ChangeScene(GameSceneEnum::LevelEditorScene);
}

Task<> EditorEntrance::EditMap() {
    std::shared_ptr<ILevelCatalog> catalog = _model->SelectedCatalog.Value();
    std::shared_ptr<const StageItem> stage = _dataHolder->Stage;
    if (!catalog || !stage) co_return;
    bool canAddMap = CanAddMap(catalog->Options());
    ILevelCatalog::MapPointer map = co_await catalog->LoadMapAsync(stage->ResourceId, !canAddMap);
    if (!map && canAddMap && !catalog->IsUnreadable(stage->ResourceId))
        map = std::make_shared<const MapData>(MapData::CreateEmptyForStage(stage));
    OpenMap(GameSceneEnum::MapEditorScene, catalog, map);
}

Task<> EditorEntrance::TestMap() {
    std::shared_ptr<ILevelCatalog> catalog = _model->SelectedCatalog.Value();
    std::shared_ptr<const StageItem> stage = _dataHolder->Stage;
    if (!catalog || !stage) co_return;
    const ILevelCatalog::MapPointer map = co_await catalog->LoadMapAsync(stage->ResourceId, true);
    OpenMap(GameSceneEnum::MapScene, catalog, map);
}

void EditorEntrance::OpenMap(GameSceneEnum scene, const std::shared_ptr<ILevelCatalog>& catalog,
                             const ILevelCatalog::MapPointer& map) {
    if (!map || !map->Stage()) {
        const std::string& stageId = _dataHolder->Stage->ResourceId;
        const char* missingMapKey =
            catalog->IsUnreadable(stageId) ? "editor.map.unopened" : "editor.map.none";
        _log->Log.Execute(EditorText(map ? "editor.map.unknown" : missingMapKey));
        catalog->SetReported(stageId);
        return;
    }
    _dataHolder->Catalog = catalog;
    _dataHolder->MapData = map;
    _scene->ChangeScene(scene);
}

}  // namespace Quarro
