#include "game/editors/maps/MapDebugView.h"

#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/pool/PoolGroupManager.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/editors/EditorModel.h"
#include "game/editors/maps/DebugMapTile.h"
#include "game/map/builder/MapBuilderModel.h"

namespace Quarro {

REGISTER_COMPONENT(MapDebugView);

void MapDebugView::Describe(Description<MapDebugView>& fields) {
    fields.Require("PoolSettings", &MapDebugView::_poolSettings);
}

void MapDebugView::Construct(EditorModel& editor, MapBuilderModel& builder,
                             const Scenes::Model::CrossSceneDataHolder& dataHolder) {
    _builder = &builder;
    _dataHolder = &dataHolder;
    editor.DebugView
        .Subscribe([this](bool isEnabled) {
            _updateTask.Clear();
            _updateTask.Run(SwitchDebugView(isEnabled), "switching the map's debug view");
        })
        .AddTo(UntilDestroyed);
}

Task<> MapDebugView::SwitchDebugView(bool isEnabled) {
    for (const Ref<DebugMapTile>& tile : std::exchange(_debugTiles, {})) {
        if (tile) tile->ReturnToPool();
    }
    if (!isEnabled || !_dataHolder->Catalog) co_return;
    if (_debugMetaList.empty()) _debugMetaList = co_await _dataHolder->Catalog->GetListAsync();
    const Pool<DebugMapTile> pool =
        _poolSettings->GetOrCreateManager(GetWorld()).FindPoolByComponent<DebugMapTile>();
    if (!pool) co_return;
    Vector2Int size = _builder->GridSize();
    for (int x = 0; x < size.X; ++x) {
        for (int y = 0; y < size.Y; ++y) {
            DebugMapTile& tile = pool.Spawn();
            tile.Configure(*_builder->GetTile({x, y}), _debugMetaList);
            _debugTiles.push_back(tile);
        }
    }
}

}  // namespace Quarro
