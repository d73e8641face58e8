/*
 * Reduces the editor's metadata to the level's id and calls `CenterNext` when that changes, so a
 * change of metadata that keeps the id doesn't move the view.
 */
#include "game/editors/levels/CenterTargetOnNewLevel.h"

#include "engine/scene/RegisterComponent.h"
#include "game/editors/levels/LevelEditorModel.h"

namespace Quarro {

REGISTER_COMPONENT(CenterTargetOnNewLevel, CameraTarget);

void CenterTargetOnNewLevel::Describe(Description<CenterTargetOnNewLevel>& fields) {
    fields.Include<CenterTargetOnFrameRebuild>();
}

void CenterTargetOnNewLevel::Construct(LevelEditorModel& editor) {
    (editor.Meta | Select([](const LevelMeta& level) { return level.Id; }) | DistinctUntilChanged())
        .Subscribe([this] { CenterNext(); })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
