/*
 * Holds the view's position and size as properties that others can watch. A new position takes
 * effect at once, through the subscription that moves the object. A new size is first limited,
 * then either set directly or approached in `OnFrame`, which does nothing while `_orthoSmoothTime`
 * is 0.
 */
#include "game/level/cameras/CameraTarget.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Window.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(CameraTarget);

void CameraTarget::Describe(Description<CameraTarget>& fields) {
    fields.Add("LimitOrthoWithFrame", &CameraTarget::LimitOrthoWithFrame)
        .Add("LimitPositionWithFrame", &CameraTarget::LimitPositionWithFrame)
        .Add("Frame", &CameraTarget::Frame);
}

void CameraTarget::OnCreated() {
    _position
        .Subscribe([this](const PositionStateStruct& state) {
            // Keeps the object's own depth, as the state has only X and Y.
            Object().SetPosition({state.Position, Object().Position().Z});
        })
        .AddTo(UntilDestroyed);
    // A default that was set before creation is kept.
    if (_defaultOrthoSize == 0) SetDefaultOrtho(3);
}

void CameraTarget::SetDefaultOrtho(float size) {
    _defaultOrthoSize = _targetOrtho = size;
    _orthoSmoothTime = 0;
    _orthoSize.Set(size);
}

float CameraTarget::MaxOrtho() const {
    float max = 3 * _defaultOrthoSize;
    Window* window = Window::Current();
    if (!LimitOrthoWithFrame || !Frame || !window) return max;
    Vector2 screen(window->Size().Value());
    // The frame limits the zoom only on portrait screens.
    if (screen.X >= screen.Y) return max;
    const Rect& frame = Frame->Rect();
    // For a frame of 10 by 12 on a screen of 1000 by 2000, showing the full width takes a height
    // of 20, so the limit is 10, or three times the default if that is less. The inner `max`
    // avoids dividing by a width of 0.
    return std::min(max, std::max(frame.Height, frame.Width * screen.Y / std::max(screen.X, 1.0f)) / 2);
}

void CameraTarget::SetOrtho(float orthoSize, OthoDampTypeEnum dampType) {
    float min = _defaultOrthoSize / 2;
    // A small frame can push the upper limit below the lower one, which `std::clamp` doesn't
    // allow. With a default of 5 and a frame limit of 2, both limits become 2.5.
    _targetOrtho = std::clamp(orthoSize, min, std::max(min, MaxOrtho()));
    _orthoSmoothTime = dampType == OthoDampTypeEnum::Fast   ? 0.001f
                       : dampType == OthoDampTypeEnum::Slow ? 0.03f
                                                            : 0;
    if (_orthoSmoothTime == 0) _orthoSize.Set(_targetOrtho);
}

void CameraTarget::OnFrame() {
    if (_orthoSmoothTime <= 0) return;
    float size = SmoothDamp(_orthoSize.Value(), _targetOrtho, _orthoSmoothVelocity, _orthoSmoothTime,
                            Clocks::Current().Delta());
    // Close enough to the goal, so this is the last frame of the transition. Its size is still
    // published below.
    if (std::abs(size - _targetOrtho) < 0.001f) _orthoSmoothTime = 0;
    _orthoSize.Set(size);
}

void CameraTarget::SetPosition(Vector2 position, PositionStateEnum state) {
    if (LimitPositionWithFrame && Frame) position = Frame->ClosestPoint(position);
    // Both go into one value, so listeners get each position together with its reason.
    _position.Set({state, position});
}

}  // namespace Quarro
