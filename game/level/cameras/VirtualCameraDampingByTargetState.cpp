#include "game/level/cameras/VirtualCameraDampingByTargetState.h"

#include "engine/graphics/VirtualCamera.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(VirtualCameraDampingByTargetState, VirtualCamera);

void VirtualCameraDampingByTargetState::Describe(Description<VirtualCameraDampingByTargetState>& fields) {
    using Self = VirtualCameraDampingByTargetState;
    fields.Require("Target", &Self::Target)
        .Add("MoveDamp", &Self::MoveDamp)
        .Add("SolveBorderDamp", &Self::SolveBorderDamp)
        .Add("FocusingDamp", &Self::FocusingDamp);
}

void VirtualCameraDampingByTargetState::OnStarted() {
    auto& camera = Object().Need<VirtualCamera>();
    Target->PositionState
        .Subscribe([this, &camera](const CameraTarget::PositionStateStruct& state) {
            camera.DampingSeconds = state.State == CameraPositionStateEnum::FocusingOnNextPoint ? FocusingDamp
                                    : state.State == CameraPositionStateEnum::SolvingBorder ? SolveBorderDamp
                                                                                            : MoveDamp;
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
