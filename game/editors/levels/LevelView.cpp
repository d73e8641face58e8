#include "game/editors/levels/LevelView.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/CamerasModel.h"
#include "game/level/cameras/CameraTarget.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(LevelView, CameraTarget);

void LevelView::Describe(Description<LevelView>& fields) { fields.Require("Frame", &LevelView::_frame); }

void LevelView::Construct(LevelEditorModel& editor, CamerasModel& cameras) {
    _editor = &editor;
    _cameras = &cameras;
    editor.Resize.Subscribe([this](const LevelGrowth& growth) { _growth = growth; }).AddTo(UntilDestroyed);
}

void LevelView::OnCreated() {
    _frame->OnFrameChanged.Subscribe([this] { Adapt(); }).AddTo(UntilDestroyed);
}

void LevelView::Adapt() {
    const Vector2Int size = _editor->Meta.Value().Size;
    const bool isResized = std::exchange(_size, size) != size;
    if (_editor->State.Value() == EditorStateEnum::Inactive) return ShowAll();
    if (!isResized) return;
    // Keep the resize button under the finger that pressed it.
    auto& target = Object().Need<CameraTarget>();
    const Vector2 center = target.PositionState.Value().Position + static_cast<Vector2>(_growth.TopRight);
    target.SetPosition(_frame->ClosestPoint(center), CameraPositionStateEnum::Move);
}

void LevelView::ShowAll() const {
    // In canvas units: the size of a cell and the thickness of the buttons at the sides. The buttons are
    // centred two cells below and left of the level, and on its upper and right edge.
    constexpr float LeastCell = 25, LargestCell = 50, Button = 84, Away = 2;
    const Vector2 canvas = _cameras->WorldCameraRect.Value().Size() * _cameras->OneUnitSize.Value();
    const Vector2 level = static_cast<Vector2>(_size);
    const float fitting =
        std::min((canvas.X - Button) / (level.X + Away), (canvas.Y - Button) / (level.Y + Away));
    auto& target = Object().Need<CameraTarget>();
    target.SetDefaultOrtho(canvas.Y / std::clamp(fitting, LeastCell, LargestCell) / 2);
    target.SetPosition((level - Vector2(Away, Away)) / 2, CameraPositionStateEnum::Move);
}

}  // namespace Quarro
