#include "game/level/cameras/VirtualCameraDampingByTargetState.h"

#include "engine/flow/Clocks.h"
#include "engine/graphics/VirtualCamera.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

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
    Target->PositionState
        .Subscribe([this](const CameraTarget::PositionStateStruct& state) {
            if (state.State == CameraPositionStateEnum::Move) return;
            bool isFocusing = state.State == CameraPositionStateEnum::FocusingOnNextPoint;
            _glideSecondsLeft = isFocusing ? FocusingDamp : SolveBorderDamp;
            Object().Need<VirtualCamera>().DampingSeconds = _glideSecondsLeft;
        })
        .AddTo(UntilDestroyed);
}

void VirtualCameraDampingByTargetState::OnFrame() {
    _glideSecondsLeft = std::max(0.0f, _glideSecondsLeft - Clocks::Current().Delta());
    if (Target->PositionState.Value().State == CameraPositionStateEnum::Move)
        Object().Need<VirtualCamera>().DampingSeconds = std::max(MoveDamp, _glideSecondsLeft);
}

}  // namespace Quarro
