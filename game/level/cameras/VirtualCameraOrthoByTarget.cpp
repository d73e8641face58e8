#include "game/level/cameras/VirtualCameraOrthoByTarget.h"

#include "engine/flow/Operators.h"
#include "engine/graphics/VirtualCamera.h"
#include "engine/graphics/Window.h"
#include "engine/scene/RegisterComponent.h"
#include "game/services/variables/RemoteVariablesCatalog.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(VirtualCameraOrthoByTarget, VirtualCamera);

void VirtualCameraOrthoByTarget::Describe(Description<VirtualCameraOrthoByTarget>& fields) {
    fields.Require("Target", &VirtualCameraOrthoByTarget::Target)
        .Add("DefaultOrthoSize", &VirtualCameraOrthoByTarget::DefaultOrthoSize)
        .Add("OrthoMode", &VirtualCameraOrthoByTarget::OrthoMode)
        .Add("MinAspect", &VirtualCameraOrthoByTarget::MinAspect);
}

void VirtualCameraOrthoByTarget::Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables) {
    UntilDestroyed.Run(ApplyDefaultOrthoSize(variables), "choosing the camera's size");
}

Task<> VirtualCameraOrthoByTarget::ApplyDefaultOrthoSize(
    RemoteVariables::Variables::RemoteVariablesCatalog& variables) {
    if (OrthoMode == OrthoModeEnum::Game) DefaultOrthoSize = co_await variables.GameCameraSize.GetAsync();
    if (OrthoMode == OrthoModeEnum::Map) DefaultOrthoSize = co_await variables.MapCameraSize.GetAsync();
    if (Target) Target->SetDefaultOrtho(DefaultOrthoSize);
}

void VirtualCameraOrthoByTarget::OnCreated() {
    Window* window = Window::Current();
    CombineLatest(Target->OrthoSize,
                  window ? window->Size().AsReadOnly() : ReadOnlyProperty<Vector2Int>(Vector2Int()))
        .Subscribe([this](float size, Vector2Int screen) { ApplyOrthoSize(size, screen); })
        .AddTo(UntilDestroyed);
}

void VirtualCameraOrthoByTarget::ApplyOrthoSize(float size, Vector2Int screen) {
    if (size <= 0) return;
    float aspect = screen.X > 0 ? static_cast<float>(screen.X) / static_cast<float>(screen.Y) : MinAspect;
    Object().Need<VirtualCamera>().OrthographicSize =
        size * std::max(1.0f, MinAspect / std::max(aspect, 1.0f));
}

}  // namespace Quarro
