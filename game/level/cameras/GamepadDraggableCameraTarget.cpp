#include "game/level/cameras/GamepadDraggableCameraTarget.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "game/input/InputModel.h"

namespace Quarro {

REGISTER_COMPONENT(GamepadDraggableCameraTarget, CameraTarget);

void GamepadDraggableCameraTarget::Describe(Description<GamepadDraggableCameraTarget>& fields) {
    fields.Include<DraggableCameraTarget>().Add("Speed", &GamepadDraggableCameraTarget::Speed);
}

void GamepadDraggableCameraTarget::OnFrame() {
    constexpr float MinSqrPush = 0.05f;
    Vector2 push = _input->Raw().Value();
    if (push.SqrLength() >= MinSqrPush) {
        _controlTaken = true;
        Vector2 way = push * (Speed * Clocks::Current().Delta());
        SetTargetPosition(DistortPositionByBorder(TargetPosition() + way), CameraPositionStateEnum::Move);
    } else if (std::exchange(_controlTaken, false)) {
        ReturnToFrame();
        OnStickReleased.Next(TargetPosition());
    }
}

}  // namespace Quarro
