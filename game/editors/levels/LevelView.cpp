#include "game/editors/levels/LevelView.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/editors/levels/EditorMemory.h"
#include "game/level/cameras/CameraTarget.h"
#include "game/level/cameras/CamerasModel.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(LevelView, CameraTarget);

void LevelView::Describe(Description<LevelView>& fields) { fields.Require("Frame", &LevelView::_frame); }

void LevelView::Construct(LevelEditorModel& editor, CamerasModel& cameras, EditorMemory& memory) {
    _editor = &editor;
    _cameras = &cameras;
    _memory = &memory;
    editor.Resize.Subscribe([this](const LevelGrowth& growth) { _growth = growth; }).AddTo(UntilDestroyed);
}

void LevelView::OnCreated() {
    _frame->OnFrameChanged.Subscribe([this] { Adapt(); }).AddTo(UntilDestroyed);
}

void LevelView::OnDisabled() {
    const auto& target = Object().Need<CameraTarget>();
    if (_size == Vector2Int()) return;
    _memory->ViewCenter = target.PositionState.Value().Position;
    _memory->ViewSize = target.OrthoSize.Value();
}

void LevelView::Adapt() {
    auto& target = Object().Need<CameraTarget>();
    const Vector2Int size = _editor->Meta.Value().Size, grown = size - std::exchange(_size, size);
    if (_editor->State.Value() == EditorStateEnum::Inactive) {
        if (_memory->ViewSize <= 0) return ShowAll(static_cast<Vector2>(size));
        target.SetOrtho(_memory->ViewSize, CameraOrthoDampEnum::Immediate);
        return target.SetPosition(_memory->ViewCenter, CameraPositionStateEnum::Move);
    }
    // The button that was touched stays under the finger.
    const LevelGrowth growth = std::exchange(_growth, {});
    const Vector2Int way = grown == growth.BottomLeft + growth.TopRight ? growth.TopRight : Vector2Int();
    const Vector2 center = target.PositionState.Value().Position + static_cast<Vector2>(way);
    target.SetPosition(_frame->ClosestPoint(center), CameraPositionStateEnum::Move);
}

void LevelView::ShowAll(Vector2 size) {
    // Of the buttons at its sides: where their middle is, in cells below and left of it, and half their
    // thickness, in canvas units.
    constexpr float Away = 2, Half = 46, LeastCell = 25;
    auto& target = Object().Need<CameraTarget>();
    target.ResetOrtho();
    const float unit = _cameras->OneUnitSize.Value();
    const Vector2 canvas = _cameras->WorldCameraRect.Value().Size() * unit;
    const float fitting =
        std::min((canvas.X - 2 * Half) / (size.X + Away), (canvas.Y - 2 * Half) / (size.Y + Away));
    const float cell = std::min(unit, std::max(fitting, LeastCell));
    target.SetOrtho(canvas.Y / cell / 2, CameraOrthoDampEnum::Immediate);

    const Vector2 seen = canvas / (2 * cell), center = _frame->Center();
    auto keep = [&](float middle, float length, float half) {
        const float inner = half - Half / cell, low = length - inner, high = inner - Away;
        return low <= high ? std::clamp(middle, low, high) : middle;
    };
    target.SetPosition({keep(center.X, size.X, seen.X), keep(center.Y, size.Y, seen.Y)},
                       CameraPositionStateEnum::Move);
}

}  // namespace Quarro
