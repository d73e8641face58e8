#include "game/input/CursorController.h"

#include "engine/data/AssetType.h"
#include "engine/data/Describe.h"
#include "engine/device/Device.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Window.h"
#include "engine/input/InputState.h"
#include "game/app/App.h"

#include <algorithm>

namespace Quarro {

REGISTER_ASSET(CursorConfig, "Settings/CursorConfig");

void CursorConfig::Describe(Description<CursorConfig>& fields) {
    fields.Add("HideCursor", &CursorConfig::HideCursor)
        .Add("VelocityThreshold", &CursorConfig::VelocityThreshold)
        .Add("IdleTime", &CursorConfig::IdleTime);
}

void CursorController::Construct(Device& device, World& world, const CursorConfig& config) {
    _device = &device;
    _input = &world.System<InputState>();
    _config = &config;
    if (config.HideCursor && device.Platform() == DevicePlatform::Standalone && !device.IsTv()) BindHiding();
}

bool CursorController::IsVisible() const { return _device->IsPointerVisible.Value(); }

void CursorController::BindHiding() {
    // Whenever the pointer appears, even if other code shows it, the idle time starts again.
    _device->IsPointerVisible
        .Subscribe([this](bool isVisible) {
            if (isVisible) _lastMotionTime = Clocks::Current().Now(TimeKind::Real);
        })
        .AddTo(_disposables);
    App::FrameScheduler().Subscribe([this] { UpdateVisibility(); }).AddTo(_disposables);
}

void CursorController::UpdateVisibility() {
    const Window* window = Window::Current();
    if (!window) return;
    const Clocks& clocks = Clocks::Current();
    const Vector2 position = _input->Mouse().Position / static_cast<float>(window->Size().Value().X);
    const float distance = (position - _prevPosition).Length();
    _prevPosition = position;
    // Cap the frame time, or a small movement wouldn't count in a long frame.
    constexpr float UsualFrameSeconds = 1 / 60.0f;
    const float frameSeconds = std::min(clocks.Delta(TimeKind::Real), UsualFrameSeconds);
    if (distance > _config->VelocityThreshold * frameSeconds) _lastMotionTime = clocks.Now(TimeKind::Real);
    // While the player is busy in another window, the pointer stays visible, so it is there when he returns.
    if (!_device->HasFocus().Value()) _lastMotionTime = clocks.Now(TimeKind::Real);
    _device->IsPointerVisible.Set(clocks.Now(TimeKind::Real) - _lastMotionTime < _config->IdleTime);
}

}  // namespace Quarro
