#pragma once

#include "engine/flow/Task.h"
#include "engine/scene/ComponentType.h"
#include "game/content/records/LevelMeta.h"

#include <memory>
#include <vector>

namespace Quarro {

class DebugMapTile;
class EditorModel;
class MapBuilderModel;
class PoolGroupSettings;

namespace Scenes::Model {
class CrossSceneDataHolder;
}

// Puts a label on every cell of the edited map while the editor's debug view is on.
class MapDebugView : public ComponentOf<MapDebugView> {
public:
    static void Describe(Description<MapDebugView>& fields);
    void Construct(EditorModel& editor, MapBuilderModel& builder,
                   const Scenes::Model::CrossSceneDataHolder& dataHolder);

private:
    Task<> SwitchDebugView(bool isEnabled);

    std::shared_ptr<PoolGroupSettings> _poolSettings;

    const MapBuilderModel* _builder = nullptr;
    const Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;
    std::vector<Ref<DebugMapTile>> _debugTiles;
    // The levels of all stages, loaded on first use.
    std::vector<LevelMeta> _debugMetaList;
    Disposables _updateTask;
};

}  // namespace Quarro
