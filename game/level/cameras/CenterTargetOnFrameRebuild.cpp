#include "game/level/cameras/CenterTargetOnFrameRebuild.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(CenterTargetOnFrameRebuild, CameraTarget);

void CenterTargetOnFrameRebuild::Describe(Description<CenterTargetOnFrameRebuild>& fields) {
    fields.Require("Frame", &CenterTargetOnFrameRebuild::Frame);
}

void CenterTargetOnFrameRebuild::OnCreated() {
    Frame->OnFrameChanged.Subscribe([this](const Rect& frame) { PlaceTargetInFrame(frame); })
        .AddTo(UntilDestroyed);
    // The `CameraFrame` may already have a size.
    PlaceTargetInFrame(Frame->Rect());
}

void CenterTargetOnFrameRebuild::PlaceTargetInFrame(const Rect& frame) {
    constexpr float ReturnDelaySeconds = 0.2f;
    auto& target = Object().Need<CameraTarget>();
    if (_firstTime) {
        if (frame.Width <= 0) return;
        _firstTime = false;
        return target.SetPosition(Frame->Center(), CameraPositionStateEnum::Move);
    }
    Vector2 position = target.PositionState.Value().Position;
    if (Frame->OverlapPoint(position)) return;
    _returnTimer = Timer(ReturnDelaySeconds).Subscribe([this, position, &target] {
        if (Frame) target.SetPosition(Frame->ClosestPoint(position), CameraPositionStateEnum::SolvingBorder);
    });
}

}  // namespace Quarro
