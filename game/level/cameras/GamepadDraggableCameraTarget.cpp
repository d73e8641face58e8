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
    constexpr float MinSqrStickLength = 0.05f;
    Vector2 stick = _input->Raw().Value();
    if (stick.SqrLength() >= MinSqrStickLength) {
        if (!_push) _push = {.From = TargetPosition()};
        if (stick.SqrLength() >= _push->FarthestStickPosition.SqrLength())
            _push->FarthestStickPosition = stick;
        _push->Seconds += Clocks::Current().Delta(TimeKind::Real);
        Vector2 step = stick * (Speed * Clocks::Current().Delta());
        SetTargetPosition(DistortPositionByBorder(TargetPosition() + step), CameraPositionStateEnum::Move);
    } else if (std::optional<ViewPush> push = std::exchange(_push, std::nullopt)) {
        ReturnToFrame();
        push->To = TargetPosition();
        OnStickReleased.Next(*push);
    }
}

}  // namespace Quarro
