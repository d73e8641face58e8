#include "game/level/cameras/DraggableCameraTarget.h"

#include "engine/scene/RegisterComponent.h"
#include "game/level/cameras/CamerasDragModel.h"

#include <algorithm>

namespace Quarro {

void DraggableCameraTarget::Describe(Description<DraggableCameraTarget>& fields) {
    fields.Require("Frame", &DraggableCameraTarget::Frame)
        .Add("FrameBoundsDistortion", &DraggableCameraTarget::FrameBoundsDistortion);
}

void DraggableCameraTarget::Construct(CamerasDragModel& dragModel) {
    dragModel.IsDraggable.Subscribe([this](bool isDraggable) { SetEnabled(isDraggable); })
        .AddTo(UntilDestroyed);
}

void DraggableCameraTarget::OnCreated() { _target = &Object().Need<CameraTarget>(); }

Vector2 DraggableCameraTarget::LimitPositionWithFrame(Vector2 position) const {
    return Frame->OverlapPoint(TargetPosition()) ? position : Frame->ClosestPoint(TargetPosition());
}

Vector2 DraggableCameraTarget::DistortPositionByBorder(Vector2 position) const {
    Vector2 closest = Frame->ClosestPoint(position);
    float distance = Distance(position, closest);
    if (distance == 0) return position;
    float pull = 1 - 1 / (FrameBoundsDistortion * (distance + 1) + 1);
    return Lerp(position, closest, std::clamp(pull, 0.0f, 1.0f));
}

bool DraggableCameraTarget::ReturnToFrame() {
    if (Frame->OverlapPoint(TargetPosition())) return false;
    SetTargetPosition(Frame->ClosestPoint(TargetPosition()), CameraPositionStateEnum::SolvingBorder);
    return true;
}

}  // namespace Quarro
