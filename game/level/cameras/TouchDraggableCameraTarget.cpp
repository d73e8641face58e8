#include "game/level/cameras/TouchDraggableCameraTarget.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Window.h"
#include "engine/scene/RegisterComponent.h"
#include "game/input/touch/CScreenTouch.h"
#include "game/input/touch/CWorldTouch.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(TouchDraggableCameraTarget, CameraTarget);

void TouchDraggableCameraTarget::Describe(Description<TouchDraggableCameraTarget>& fields) {
    using Self = TouchDraggableCameraTarget;
    fields.Include<DraggableCameraTarget>()
        .Add("InertiaThreshold", &Self::InertiaThreshold)
        .Add("InertiaSmoothTime", &Self::InertiaSmoothTime)
        .Add("EnableZoom", &Self::EnableZoom);
}

void TouchDraggableCameraTarget::Construct(CWorldTouch& worldTouch, CScreenTouch& screenTouch) {
    worldTouch.BlendedDrag.Subscribe([this](const DragEvent& drag) { ProcessDrag(drag); })
        .AddTo(UntilDestroyed);
    if (!EnableZoom) return;
    screenTouch.StartMultitouch
        .Subscribe(
            [this](const TwoPoints& points) { _fingerDistance = Distance(points.First, points.Second); })
        .AddTo(UntilDestroyed);
    screenTouch.ProcessMultitouch.Subscribe([this](const TwoPoints& points) { MultiTouch(points); })
        .AddTo(UntilDestroyed);
    screenTouch.EndMultitouch
        .Subscribe([this] {
            if (IsActive()) Target().ResetOrtho();
        })
        .AddTo(UntilDestroyed);
}

void TouchDraggableCameraTarget::ProcessDrag(const DragEvent& drag) {
    if (!IsActive()) return;
    if (drag.Phase == DragPhaseEnum::Start) {
        _dragPosition = TargetPosition();
        _isDragging = true;
    } else if (drag.Phase == DragPhaseEnum::End) {
        StopDrag();
    } else if (_isDragging) {
        Drag(drag.Prev, drag.Cur, drag.Pressure);
    }
}

void TouchDraggableCameraTarget::Drag(Vector2 previous, Vector2 current, float pressure) {
    constexpr float VelocitySmoothTime = 0.08f;
    // Pressing hard moves the view up to twice as far.
    Vector2 movement = (previous - current) * (1 + std::clamp((pressure - 1) / 2, 0.0f, 1.0f));
    _dragPosition += movement;
    SetTargetPosition(DistortPositionByBorder(_dragPosition), CameraPositionStateEnum::Move);
    float seconds = Clocks::Current().Delta(TimeKind::Real);
    if (seconds > 0)
        _dragVelocity =
            SmoothDamp(_dragVelocity, movement / seconds, _dragAcceleration, VelocitySmoothTime, seconds);
}

void TouchDraggableCameraTarget::StopDrag() {
    if (!std::exchange(_isDragging, false)) return;
    _hasInertia = !ReturnToFrame() && _dragVelocity.SqrLength() > InertiaThreshold;
}

void TouchDraggableCameraTarget::OnFrame() {
    if (_isDragging || !_hasInertia) return;
    float seconds = Clocks::Current().Delta(TimeKind::Real);
    _dragVelocity = SmoothDamp(_dragVelocity, {}, _dragAcceleration, InertiaSmoothTime, seconds);
    SetTargetPosition(LimitPositionWithFrame(TargetPosition() + _dragVelocity * seconds),
                      CameraPositionStateEnum::Move);
    if (_dragVelocity.SqrLength() > InertiaThreshold) return;
    _hasInertia = false;
    ReturnToFrame();
}

void TouchDraggableCameraTarget::MultiTouch(const TwoPoints& points) {
    Window* window = Window::Current();
    if (!IsActive() || !window) return;
    float distance = Distance(points.First, points.Second);
    float orthoChange =
        (_fingerDistance - distance) / static_cast<float>(std::max(window->Size().Value().X, 1));
    _fingerDistance = distance;
    Target().SetOrtho(TargetOrtho() * (1 + orthoChange), CameraOrthoDampEnum::Immediate);
}

}  // namespace Quarro
