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
    editor.Resize.Subscribe([this](const LevelGrowth& growth) { _latestGrowth = growth; })
        .AddTo(UntilDestroyed);
}

void LevelView::OnCreated() {
    _frame->OnFrameChanged.Subscribe([this] { UpdateCamera(); }).AddTo(UntilDestroyed);
}

void LevelView::UpdateCamera() {
    const Vector2Int size = _editor->Meta.Value().Size;
    const bool isResized = std::exchange(_lastLevelSize, size) != size;
    if (_editor->State.Value() == EditorStateEnum::Inactive) return ShowWholeLevel();
    if (!isResized) return;
    // Keep the resize button under the finger that pressed it: the upper and the right buttons move with the
    // level's edge, so the camera must move by the same distance.
    auto& target = Object().Need<CameraTarget>();
    const Vector2 center =
        target.PositionState.Value().Position + static_cast<Vector2>(_latestGrowth.TopRight);
    target.SetPosition(_frame->ClosestPoint(center), CameraPositionStateEnum::Move);
}

void LevelView::ShowWholeLevel() const {
    // The smallest and the largest size of a cell, and the size of the resize buttons, in canvas units.
    constexpr float MinCellSize = 25, MaxCellSize = 50, ButtonSize = 84;
    // How many cells the buttons add to the level's width and to its height: the lower and left buttons are
    // this far outside the level, the upper and right ones at its edge. Must match
    // `LevelResizeButtons::ButtonsPosition`.
    constexpr float ButtonDistance = 2;
    const Vector2 canvas = _cameras->WorldCameraRect.Value().Size() * _cameras->OneUnitSize.Value();
    const Vector2 level = static_cast<Vector2>(_lastLevelSize);
    const float fittingCellSize = std::min((canvas.X - ButtonSize) / (level.X + ButtonDistance),
                                           (canvas.Y - ButtonSize) / (level.Y + ButtonDistance));
    auto& target = Object().Need<CameraTarget>();
    target.SetDefaultOrtho(canvas.Y / std::clamp(fittingCellSize, MinCellSize, MaxCellSize) / 2);
    target.SetPosition((level - Vector2(ButtonDistance, ButtonDistance)) / 2, CameraPositionStateEnum::Move);
}

}  // namespace Quarro
