#include "game/editors/levels/TileBrushManager.h"

#include "engine/scene/RegisterComponent.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/editors/levels/TileBrush.h"

namespace Quarro {

REGISTER_COMPONENT(TileBrushManager);

void TileBrushManager::BindTo(LevelEditorModel& model) {
    model.State
        .Subscribe([this](EditorStateEnum state) { Object().SetActive(state == EditorStateEnum::TileMode); })
        .AddTo(UntilDestroyed);
    Object().ForEachBelow<TileBrush>(true, [&model](TileBrush& brush) { brush.BindTo(model.Tile); });
}

}  // namespace Quarro
