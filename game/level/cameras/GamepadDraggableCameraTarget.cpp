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
    Vector2 way = _input->Raw().Value();
    if (way.SqrLength() >= MinSqrPush) {
        if (!_push) _push = {.From = TargetPosition()};
        if (way.SqrLength() >= _push->Way.SqrLength()) _push->Way = way;
        _push->Seconds += Clocks::Current().Delta(TimeKind::Real);
        Vector2 step = way * (Speed * Clocks::Current().Delta());
        SetTargetPosition(DistortPositionByBorder(TargetPosition() + step), CameraPositionStateEnum::Move);
    } else if (std::optional<ViewPush> push = std::exchange(_push, std::nullopt)) {
        ReturnToFrame();
        push->To = TargetPosition();
        OnStickReleased.Next(*push);
    }
}

}  // namespace Quarro
