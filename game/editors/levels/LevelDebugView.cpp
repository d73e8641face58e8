#include "game/editors/levels/LevelDebugView.h"

#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/pool/PoolGroupManager.h"
#include "game/app/tools/CellUtils.h"
#include "game/editors/levels/DebugTile.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/level/grid/LevelBuilderModel.h"

namespace Quarro {

REGISTER_COMPONENT(LevelDebugView);

void LevelDebugView::Describe(Description<LevelDebugView>& fields) {
    fields.Require("PoolSettings", &LevelDebugView::_poolSettings);
}

void LevelDebugView::Construct(LevelEditorModel& editor, LevelBuilderModel& level) {
    _editor = &editor;
    _level = &level;
    editor.DebugView.Subscribe([this](bool isEnabled) { SwitchDebugView(isEnabled); }).AddTo(UntilDestroyed);
    // Replace the labels of the previous level.
    level.LevelBuilt.Subscribe([this] { SwitchDebugView(_editor->DebugView.Value()); }).AddTo(UntilDestroyed);
}

void LevelDebugView::SwitchDebugView(bool isEnabled) {
    for (const Ref<DebugTile>& tile : std::exchange(_debugTiles, {})) {
        if (tile) tile->ReturnToPool();
    }
    if (!isEnabled) return;
    const Pool<DebugTile> pool =
        _poolSettings->GetOrCreateManager(GetWorld()).FindPoolByComponent<DebugTile>();
    if (!pool) return;
    for (const auto& [cell, state] : _level->GridState) {
        // The grid also contains border cells around the level, which get no labels.
        if (Utils::CellUtils::ClampToGrid(cell, _editor->Meta.Value().Size) != cell) continue;
        DebugTile& tile = pool.Spawn();
        tile.Configure(cell, _level->GridState);
        _debugTiles.push_back(tile);
    }
}

}  // namespace Quarro
