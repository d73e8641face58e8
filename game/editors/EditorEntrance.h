#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/app/GameSceneEnum.h"
#include "game/content/catalogs/ILevelCatalog.h"

namespace Quarro {

class MainEditorModel;
class ScreenMessageLogModel;

namespace Scenes {
class SceneModel;
}
namespace Scenes::Model {
class CrossSceneDataHolder;
}

// Leads from the home screen to the level editor, the map editor or a test run of the map. Levels and maps
// come from the selected catalog; the map is the one of the current stage.
class EditorEntrance {
public:
    void Construct(MainEditorModel& editors, Scenes::Model::CrossSceneDataHolder& dataHolder,
                   Scenes::SceneModel& scene, ScreenMessageLogModel& log);

private:
    void EditLevels();
    // Opens the map editor. A stage without a map gets an empty one, if the catalog allows it.
    Task<> EditMap();
    Task<> TestMap();
    // Changes to the scene, or tells the player why the map can't be opened.
    void OpenMap(GameSceneEnum scene, const std::shared_ptr<ILevelCatalog>& catalog,
                 const ILevelCatalog::MapPointer& map);

    const MainEditorModel* _model = nullptr;
    Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;
    Scenes::SceneModel* _scene = nullptr;
    ScreenMessageLogModel* _log = nullptr;
    Disposables _disposables;
};

}  // namespace Quarro
