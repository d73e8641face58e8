#include "game/level/cameras/VirtualCameraOrthoByTarget.h"

#include "engine/graphics/VirtualCamera.h"
#include "engine/scene/RegisterComponent.h"
#include "game/services/variables/RemoteVariablesCatalog.h"

namespace Quarro {

REGISTER_COMPONENT(VirtualCameraOrthoByTarget, VirtualCamera);

void VirtualCameraOrthoByTarget::Describe(Description<VirtualCameraOrthoByTarget>& fields) {
    fields.Require("Target", &VirtualCameraOrthoByTarget::Target)
        .Add("DefaultOrthoSize", &VirtualCameraOrthoByTarget::DefaultOrthoSize)
        .Add("OrthoMode", &VirtualCameraOrthoByTarget::OrthoMode);
}

void VirtualCameraOrthoByTarget::Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables) {
    UntilDestroyed.Run(ChooseDefault(variables), "choosing the camera's size");
}

Task<> VirtualCameraOrthoByTarget::ChooseDefault(
    RemoteVariables::Variables::RemoteVariablesCatalog& variables) {
    if (OrthoMode == OrthoModeEnum::Game) DefaultOrthoSize = co_await variables.GameCameraSize.GetAsync();
    if (OrthoMode == OrthoModeEnum::Map) DefaultOrthoSize = co_await variables.MapCameraSize.GetAsync();
    if (Target) Target->SetDefaultOrtho(DefaultOrthoSize);
}

void VirtualCameraOrthoByTarget::OnCreated() {
    auto& camera = Object().Need<VirtualCamera>();
    Target->OrthoSize
        .Subscribe([&camera](float size) {
            if (size > 0) camera.OrthographicSize = size;
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
