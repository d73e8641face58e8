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

// Leads from home into the editors, with the catalog that the player has chosen and the present stage.
class EditorEntrance {
public:
    void Construct(MainEditorModel& editors, Scenes::Model::CrossSceneDataHolder& dataHolder,
                   Scenes::SceneModel& scene, ScreenMessageLogModel& log);

private:
    void EditLevels();
    // A stage that has no map yet gets an empty one, where that is allowed.
    Task<> EditMap();
    Task<> TestMap();
    // Or tells the player why not.
    void GoTo(GameSceneEnum scene, const std::shared_ptr<ILevelCatalog>& catalog,
              const ILevelCatalog::MapPointer& map);

    const MainEditorModel* _editors = nullptr;
    Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;
    Scenes::SceneModel* _scene = nullptr;
    ScreenMessageLogModel* _log = nullptr;
    Disposables _disposables;
};

}  // namespace Quarro
